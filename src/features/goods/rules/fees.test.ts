import { expect, test } from 'vitest'
import { goodsShippingFee } from '~/api/goods/fees'
import { goodsModel } from '~/api/goods/model'
import { feeGroupsForDisplay, findList } from './fees'

test.each([
  ['1', { shipping_fee_jp: '240' }, '240日元', '待定'],
  ['1', { shipping_fee_jp: '-1' }, '', '待定'],
  ['1', {}, '', '待定'],
  ['3', { shipping_fee_jp: '240', text: '免日本运费' }, '', '免日本运费'],
])('on site %s, the freight %j appears as "%s" before "%s"', (site_id, response, text_v2, text) => {
  const goods = goodsModel({ site_id, introduce: [{ key: { text: '日本国内运费' }, val: { text: '待定' } }] })
  const [group] = feeGroupsForDisplay(goods, undefined, goodsShippingFee(response))
  expect(group?.list[0]?.val).toMatchObject({ text_v2, text })
})

test('a path finds lists in the response, and nothing else', () => {
  const response = { others: { steps: [1, 2] } }
  expect(
    ['others.steps', 'others', '', 'others.missing.steps', 'constructor', 'others.steps.map'].map((path) =>
      findList(response, path),
    ),
  ).toEqual([[1, 2], [], [], [], [], []])
})
