import { expect, test } from 'vitest'
import { oneOf } from '~/api/client/read'
import { conditions } from '~/api/goods/offers'
import { goodsSpuInfo } from '~/api/goods/spu'
import { countText } from '../../offers/countText'
import { chosenText } from './chosenText'

test.each([
  [['2', '2', '1'], '3件 新品和二手'],
  [['2'], '1件 新品'],
  [['1', '1', '7'], '2件 二手'],
  [['7', ''], '2件'],
])('offers of the types %j are counted as %s', (types, text) =>
  expect(countText(types.map((type) => ({ type: oneOf(conditions)(type) })))).toBe(text),
)

test.each([
  ['p1', '已选：银/皮套'],
  ['p2', '已选：黑'],
  ['gone', '请选择'],
])('the row of options for variant %s shows %s', (pid, text) => {
  const spu = goodsSpuInfo({
    labels: { colour: '颜色', set: '套装' },
    values: { colour: ['银', '黑'], set: ['机身', '腕带', '皮套'] },
    goods_list: [
      { pid: 'p1', colour: '0', set: '2' },
      { pid: 'p2', colour: '1', set: '9' },
    ],
  })
  expect(chosenText(spu, pid)).toBe(text)
})
