import { expect, test } from 'vitest'
import { feeRow, type GoodsFeeGroup, goodsShippingFee } from '~/api/goods/fees'
import { goodsModel } from '~/api/goods/model'
import { tipsOfRow, valueOfRow } from './feeRows'

const domestic = { key: { text: '日本国内运费' }, val: { text: '待定' } }
const colour = { key: { text: '颜色' }, val: { text: '黒' } }

test.each<[string, object, GoodsFeeGroup['type'], string, { ways?: object[]; facts?: [string, string][] }, string]>([
  ['freight is undecided while there is no shipping method', domestic, 'fee', '13', { ways: [] }, '物流方式待定'],
  ['freight by one method shows its price', domestic, 'fee', '13', { ways: [{ name: '宅急便', price: '1800' }] }, '1,800日元'],
  [
    'freight by one method without a price names it',
    domestic,
    'fee',
    '13',
    { ways: [{ name: '宅急便' }] },
    '宅急便，得标后确定运费',
  ],
  [
    'freight by several methods says so',
    domestic,
    'fee',
    '13',
    { ways: [{ name: 'a' }, { name: 'b' }] },
    '多种物流，和国际运费一同支付',
  ],
  ['freight on other sites ignores the methods', domestic, 'fee', '3', { ways: [{ name: 'a' }, { name: 'b' }] }, '待定'],
  [
    'a second text replaces the translation',
    { ...colour, val: { text: '黒', text_v2: '黑' } },
    'attr',
    '3',
    { facts: [['颜色', '炭黑']] },
    '黑',
  ],
  ['a fact shows its translation', colour, 'attr', '3', { facts: [['颜色', '炭黑']] }, '炭黑'],
  ['a fee ignores translated facts', colour, 'fee', '3', { facts: [['颜色', '炭黑']] }, '黒'],
])('%s', (_, row, type, site_id, { ways, facts }, value) => {
  const fee = ways && goodsShippingFee({ methods: { can_buy: 1, org_list: ways } })
  const context = { goods: goodsModel({ site_id }), scene: {}, fee, facts: new Map(facts) }
  expect(valueOfRow(feeRow(row), { type }, context)).toBe(value)
})

test("freight is undecided while the shop hasn't named its shipping methods", () => {
  const context = { goods: goodsModel({ site_id: '13' }), scene: {}, fee: goodsShippingFee({ methods: {} }) }
  expect(valueOfRow(feeRow(domestic), { type: 'fee' }, context)).toBe('物流方式待定')
})

test('the bill shows no price and no total while the price is loading', () => {
  const goods = goodsModel({ site_id: '2', others: { fetch_one_more: 1, api_price_type: 'business' } })
  const values = ['商品价格', '合计', '日本国内运费'].map((text) =>
    valueOfRow(feeRow({ key: { text }, val: { text: '800日元' } }), { type: 'fee' }, { goods, scene: {} }),
  )
  expect(values).toEqual(['-', '-', '800日元'])
})

test('the estimated duty names the exemption limit, unless the back end sends a text', () => {
  const tipsOf = (key: object) => tipsOfRow(feeRow({ key })).map(({ val }) => val?.text)
  expect(tipsOf({ text: '翔澜通专线推测关税' })).toEqual(['包裹总关税低于50人民币时免征'])
  expect(tipsOf({ text: '翔澜通专线推测关税', tips: [{ val: { text: '免' } }] })).toEqual(['免'])
})
