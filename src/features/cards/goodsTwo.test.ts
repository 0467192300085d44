import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import goodsTwo from './kinds/goods_two'

const auction = { current_price_jp: '9000' }

test.each([
  ['v1', { super_deal: 1 }, ['超值']],
  ['v1', { super_deal: 1, discount: '8.5', origin_price_jp: '12000' }, ['8.5折', '超值']],
  ['v1', { discount: '8.5', origin_price_jp: '0' }, []],
  ['v3', { super_deal: 1, discount: '8.5', origin_price_jp: '12000', auction }, ['超值']],
])('a pair of items in version %s with %j has the labels %j', (version, bargain, labels) => {
  const list = goodsTwo.list([{ pid: 'm1', price_jp: '10000', ...bargain }])
  const card = { type: 'goods_two', page_card_id: '', page_id: '', conf: goodsTwo.conf({ version }), list }
  const drawn = renderToStaticMarkup(createElement(goodsTwo.View, { card, onCardClick: () => {} }))
  expect(drawn.match(/超值|SALE|[\d.]+折/g) ?? []).toEqual(labels)
})
