import { expect, test } from 'vitest'
import { feeRow, type GoodsFeeGroup, goodsShippingFee } from '~/api/goods/fees'
import { goodsModel } from '~/api/goods/model'
import { isHighValue, listAt, tipsOfRow, valueOfRow } from './feeRows'

const domestic = { key: { text: '日本国内运费' }, val: { text: '待定' } }
const colour = { key: { text: '颜色' }, val: { text: '黒' } }

test.each<[string, object, GoodsFeeGroup['type'], string, { ways?: object[]; facts?: [string, string][] }, string]>([
  ['no way through Japan yet', domestic, 'fee', '13', { ways: [] }, '物流方式待定'],
  ['one with a price', domestic, 'fee', '13', { ways: [{ name: '宅急便', price: '1800' }] }, '1,800日元'],
  ['one without', domestic, 'fee', '13', { ways: [{ name: '宅急便' }] }, '宅急便，得标后确定运费'],
  ['several', domestic, 'fee', '13', { ways: [{ name: 'a' }, { name: 'b' }] }, '多种物流，和国际运费一同支付'],
  ['several on another site', domestic, 'fee', '3', { ways: [{ name: 'a' }, { name: 'b' }] }, '待定'],
  ['better words', { ...colour, val: { text: '黒', text_v2: '黑' } }, 'attr', '3', { facts: [['颜色', '炭黑']] }, '黑'],
  ['a translated fact', colour, 'attr', '3', { facts: [['颜色', '炭黑']] }, '炭黑'],
  ['a fact that is a fee', colour, 'fee', '3', { facts: [['颜色', '炭黑']] }, '黒'],
])('a row says: %s', (_, row, type, site_id, { ways, facts }, value) => {
  const fee = ways && goodsShippingFee({ methods: { can_buy: 1, org_list: ways } })
  const context = { goods: goodsModel({ site_id }), scene: {}, fee, facts: new Map(facts) }
  expect(valueOfRow(feeRow(row), { type }, context)).toBe(value)
})

test('a shop that has yet to name its ways through Japan leaves the cost open', () => {
  const context = { goods: goodsModel({ site_id: '13' }), scene: {}, fee: goodsShippingFee({ methods: {} }) }
  expect(valueOfRow(feeRow(domestic), { type: 'fee' }, context)).toBe('物流方式待定')
})

test('a price that is not known yet is not in the bill either', () => {
  const goods = goodsModel({ site_id: '2', others: { fetch_one_more: 1, api_price_type: 'business' } })
  const said = ['商品价格', '合计', '日本国内运费'].map((text) =>
    valueOfRow(feeRow({ key: { text }, val: { text: '800日元' } }), { type: 'fee' }, { goods, scene: {} }),
  )
  expect(said).toEqual(['-', '-', '800日元'])
})

test('the estimated duty says from when on it is due, unless the back end does', () => {
  const tipsOf = (key: object) => tipsOfRow(feeRow({ key })).map(({ val }) => val?.text)
  expect(tipsOf({ text: '翔澜通专线推测关税' })).toEqual(['包裹总关税低于50人民币时免征'])
  expect(tipsOf({ text: '翔澜通专线推测关税', tips: [{ val: { text: '免' } }] })).toEqual(['免'])
})

test('a path leads to lists of the reply, and to nothing else', () => {
  const reply = { others: { steps: [1, 2] } }
  expect(
    ['others.steps', 'others', '', 'others.missing.steps', 'constructor', 'others.steps.map'].map((path) => listAt(reply, path)),
  ).toEqual([[1, 2], [], [], [], [], []])
})

test.each([
  ['3', '16,001', true, true],
  ['3', '16,000', true, false],
  ['1', '16001', false, true],
  ['1', '16001', true, false],
  ['4', '99999', false, false],
  ['3', '商谈', false, false],
])('on site %s, %s yen (new: %s) is of high value: %s', (site_id, final_price_jp, is_new, expected) =>
  expect(isHighValue({ site_id, final_price_jp, is_new })).toBe(expected),
)
