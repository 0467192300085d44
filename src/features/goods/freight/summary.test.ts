import { expect, test } from 'vitest'
import { freightSummary } from './summary'

test.each([
  [0, 0, '很抱歉，小柚娘没有识别到和查看商品相似的订单发货数据。'],
  [3, 0, '小柚娘为您找到3个订单，均为单商品发货，请参考运费。'],
  [0, 2, '小柚娘为您找到2个订单，均为合单发货，请参考运费。'],
  [1, 2, '小柚娘为您找到3个订单，其中1个订单为单商品发货，2个订单为合单发货，请参考运费。'],
])('the assistant reports %i orders shipped alone and %i merged ones', (single_order_count, merge_order_count, text) => {
  const total = single_order_count + merge_order_count
  expect(freightSummary({ items: [], single_order_count, merge_order_count, total })).toBe(text)
})
