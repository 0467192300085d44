import { describe, expect, test } from 'vitest'
import { goodsShippingFee } from '~/api/goods/fees'
import { goodsModel } from '~/api/goods/model'
import { isBoughtAtOnce, obstacleOf, obstacleWithShipping } from './buying'

const member = (level: number, user_balance: number) => ({
  cat_check: { status: 1, type: 9 },
  user_info: { level, min_level: 3, user_balance, min_balance: 500 },
})

describe('what keeps goods from being bought', () => {
  test.each<[string, object, object | undefined]>([
    ['nothing, if nothing is said', {}, undefined],
    ['a level', member(2, 900), { kind: 'level', needed: 3 }],
    ['a balance', member(3, 100), { kind: 'balance', needed: 500 }],
    ['nothing, for who has both', member(3, 500), undefined],
    [
      'a category, also when it is sold out',
      { cat_check: { status: 2, type: 1 }, stock: 0 },
      { kind: 'reason', text: '暂不支持购买' },
    ],
    ['no stock', { stock: '0' }, { kind: 'similar', text: '当前商品无货' }],
    ['being taken off sale', { is_onsell: 0 }, { kind: 'similar', text: '当前商品无货' }],
    [
      'the end of an auction',
      { site_id: '13', others: { goods_type: '3', auction: { status: 2 } } },
      { kind: 'similar', text: '竞拍已结束' },
    ],
    [
      'the end of one that is sold otherwise',
      { site_id: '13', others: { auction: { status: 2 } } },
      { kind: 'reason', text: '竞拍已结束' },
    ],
    [
      'a sale that begins later',
      { sale_start_info: { status: 1, text: '明天开售' }, stock: 0 },
      { kind: 'reason', text: '明天开售' },
    ],
    ['nothing, if the begin is not told', { sale_start_info: { status: 1, text: '' } }, undefined],
    ['an end to orders', { order_intercepted: 1 }, { kind: 'reason', text: '已截单' }],
    ['as many bought as allowed', { rest_buy_count: 0 }, { kind: 'reason', text: '购买已达上限' }],
    ['no way to the warehouse', { shipping_fee_jp: -1 }, { kind: 'reason', text: '暂不支持购买' }],
    ['an auction that was won', { user_auction: { auction_status: 2, title: '您已得标' } }, { kind: 'reason', text: '您已得标' }],
  ])('%s', (_, json, hindrance) => {
    expect(obstacleOf(goodsModel(json))).toEqual(hindrance)
  })

  const noWay = { can_buy: 0, list: [] }
  const someWay = { can_buy: 0, list: [{ name: '宅急便', price: '600' }] }
  test('a price that is still to come comes first', () => {
    const goods = goodsModel({ stock: 0, others: { fetch_one_more: 1, api_price_type: 'business' } })
    expect(obstacleWithShipping(goods, goodsShippingFee({ methods: noWay }))).toEqual({ kind: 'price' })
  })
  test.each<[string, object, object, string | undefined]>([
    ['no shipping', {}, noWay, '无可用日本物流'],
    ['shipping by some way', {}, someWay, undefined],
    ['an auction that the shop does not ship', { others: { goods_type: '3' } }, someWay, '暂不支持购买'],
  ])('%s', (_, json, methods, text) => {
    const hindrance = obstacleWithShipping(goodsModel(json), goodsShippingFee({ methods }))
    expect(hindrance).toEqual(text && { kind: 'reason', text })
  })
})

test('goods for members, and those without a cart, are bought at once', () => {
  const all = [{}, { buy_model: 1 }, member(3, 500), member(2, 500)]
  expect(all.map((json) => isBoughtAtOnce(goodsModel(json)))).toEqual([false, true, true, false])
})
