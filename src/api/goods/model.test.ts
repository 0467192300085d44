import { expect, test } from 'vitest'
import { parseResponse } from '../client/parseResponse'
import { goodsModel } from './model'

test('an empty response is an item with unknown stock, not a sold-out one', () => {
  const goods = goodsModel({})
  expect([goods.stock, goods.is_onsell, goods.rest_buy_count]).toEqual([undefined, undefined, undefined])
  expect([goods.tags, goods.all_image_list, goods.introduce_group, goods.ext_info, goods.allow_value_add_service]).toEqual([
    [],
    [],
    [],
    undefined,
    false,
  ])
})

test('an item page is readable even if parts are of the wrong kind', () => {
  const goods = goodsModel({
    pid: 12,
    stock: '0',
    shop: [],
    all_image_list: ['a', { url: 'b' }, { url: 3 }, 4],
    notice: { 1: { text: 'x', color: '' }, 2: {} },
    bottom_ad: { 1: { img: 'x' }, 2: {} },
    ext_info: { base_info: ['<p>x</p>', '<p>y</p>'], others: { trades: [{}, { price: 5 }] } },
    comment: { comment_third: { list: [{ content: 'x', images: 7 }] } },
  })
  expect(goods).toMatchObject({
    pid: '12',
    stock: 0,
    shop: undefined,
    all_image_list: ['a', 'b'],
    notice: [{ text: 'x' }],
    bottom_ad: [{ img: 'x' }],
  })
  expect([goods.ext_info?.base_info, goods.ext_info?.others?.trades.length]).toEqual([['<p>x</p>', '<p>y</p>'], 1])
  expect(goods.comment?.comment_third?.list[0]).toMatchObject({ content: 'x', images: [] })
})

test('a fact without a readable value is empty', () => {
  const { ext_info } = goodsModel({ ext_info: { base_info: { ASIN: null, 重さ: '120g', 個数: 2, 付属品: [{ id: 7 }] } } })
  expect(ext_info?.base_info).toEqual(
    new Map([
      ['ASIN', ''],
      ['重さ', '120g'],
      ['個数', '2'],
      ['付属品', ''],
    ]),
  )
})

test('options keep the order in which they were sent', () => {
  const goods = goodsModel(
    parseResponse(
      '{"spu_info":{"labels":{"20":"Size","3":"Colour"},"values":{"20":["S"],"3":["red"]},"goods_list":[{"pid":"a","20":0,"3":"0"}]}}',
    ),
  )
  expect([...(goods.spu_info?.labels.values() ?? [])]).toEqual(['Size', 'Colour'])
  expect(goods.spu_info?.goods_list[0]?.options.get('20')).toBe('0')
})
