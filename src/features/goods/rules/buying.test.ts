import { describe, expect, test } from 'vitest'
import { goodsShippingFee } from '~/api/goods/fees'
import { goodsModel } from '~/api/goods/model'
import { isBoughtAtOnce, isHighValue, obstacleOf, obstacleWithShipping } from './buying'

const member = (level: number, user_balance: number) => ({
  cat_check: { status: 1, type: 9 },
  user_info: { level, min_level: 3, user_balance, min_balance: 500 },
})

describe('obstacles to a purchase', () => {
  test.each<[string, object, object | undefined]>([
    ['an item without any restriction can be bought', {}, undefined],
    ['a user whose level is too low learns the needed one', member(2, 900), { kind: 'level', needed: 3 }],
    ['a user whose balance is too low learns the needed one', member(3, 100), { kind: 'balance', needed: 500 }],
    ['a user with enough level and balance can buy', member(3, 500), undefined],
    [
      'a blocked category comes before a missing stock',
      { cat_check: { status: 2, type: 1 }, stock: 0 },
      { kind: 'reason', text: '暂不支持购买' },
    ],
    ['an item without stock leads to similar ones', { stock: '0' }, { kind: 'similar', text: '当前商品无货' }],
    ['a withdrawn item leads to similar ones', { is_onsell: 0 }, { kind: 'similar', text: '当前商品无货' }],
    [
      'an ended auction leads to similar items',
      { site_id: '13', others: { goods_type: '3', auction: { status: 2 } } },
      { kind: 'similar', text: '竞拍已结束' },
    ],
    [
      'an ended auction of another type leads to no similar items',
      { site_id: '13', others: { auction: { status: 2 } } },
      { kind: 'reason', text: '竞拍已结束' },
    ],
    [
      'a sale that starts later comes before a missing stock',
      { sale_start_info: { status: 1, text: '明天开售' }, stock: 0 },
      { kind: 'reason', text: '明天开售' },
    ],
    ['a sale whose start is unknown can be bought', { sale_start_info: { status: 1, text: '' } }, undefined],
    ['an item that takes no more orders says so', { order_intercepted: 1 }, { kind: 'reason', text: '已截单' }],
    ['an item says so when the user has reached the limit', { rest_buy_count: 0 }, { kind: 'reason', text: '购买已达上限' }],
    ["an item that can't be shipped can't be bought", { shipping_fee_jp: -1 }, { kind: 'reason', text: '暂不支持购买' }],
    [
      'an auction won by the user says so',
      { user_auction: { auction_status: 2, title: '您已得标' } },
      { kind: 'reason', text: '您已得标' },
    ],
  ])('%s', (_, json, obstacle) => {
    expect(obstacleOf(goodsModel(json))).toEqual(obstacle)
  })

  const noWay = { can_buy: 0, list: [] }
  const someWay = { can_buy: 0, list: [{ name: '宅急便', price: '600' }] }
  test('while the price is loading, an item shows no other obstacle to buying it', () => {
    const goods = goodsModel({ stock: 0, others: { fetch_one_more: 1, api_price_type: 'business' } })
    expect(obstacleWithShipping(goods, goodsShippingFee({ methods: noWay }))).toEqual({ kind: 'price' })
  })
  test.each<[string, object, object, string | undefined]>([
    ["an item without a shipping method in Japan can't be bought", {}, noWay, '无可用日本物流'],
    ['an item with a shipping method in Japan can be bought', {}, someWay, undefined],
    ["an auction that the shop doesn't ship can't be bought", { others: { goods_type: '3' } }, someWay, '暂不支持购买'],
  ])('%s', (_, json, methods, text) => {
    const obstacle = obstacleWithShipping(goodsModel(json), goodsShippingFee({ methods }))
    expect(obstacle).toEqual(text && { kind: 'reason', text })
  })
})

test("items the cart doesn't take, and those for qualified members, are bought at once", () => {
  const all = [{}, { buy_model: 1 }, member(3, 500), member(2, 500)]
  expect(all.map((json) => isBoughtAtOnce(goodsModel(json)))).toEqual([false, true, true, false])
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
