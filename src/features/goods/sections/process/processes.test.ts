import { expect, test } from 'vitest'
import { goodsModel } from '~/api/goods/model'
import { processOf } from './processes'

test.each([
  ['3', '3', '竞拍流程', false],
  ['3', '1', '代购流程', true],
  ['13', '1', '竞拍流程', false],
  ['24', '1', '澄岫优选商品购买流程', false],
  ['11', '1', '澄岫中古商品购买流程', false],
  ['95', '1', '枫林屋商品购买流程', false],
  ['2', '3', '代购流程', true],
])('an item of site %s and type %s shows the steps %s', (site_id, goods_type, title, hasGuide) => {
  const way = processOf(goodsModel({ site_id, others: { goods_type } }))
  expect([way.title, Boolean(way.guide)]).toEqual([title, hasGuide])
})
