import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { displayCurrency } from '~/stores/appearance/displayCurrency'
import { GoodsCard, type GoodsCardProps } from './GoodsCard'

const drawn = (props: GoodsCardProps) => renderToStaticMarkup(createElement(GoodsCard, props))

test.each([
  [{ site_id: '3' }, {}, ['5.5折']],
  [{ site_id: '3' }, { dealsAt: 'picture' }, ['5.5折']],
  [{ site_id: '1' }, { dealsAt: 'picture' }, ['超值', '5.5折']],
  [{ site_id: '3' }, { dealsAt: 'picture', showsSuperDeals: true }, ['超值', '5.5折']],
] as const)('the card of a reduced item with %j and the props %j shows %j', (site, look, labels) => {
  const goods = { ...site, price_jp: '5500', discount: '5.5', super_deal: 1 }
  expect(drawn({ goods, ...look }).match(/超值|SALE|[\d.]+折/g)).toEqual(labels)
})

test.each([
  [{ price_jp: '18,000', old_price_jp: '9,500', old_price_rmb: '458' }, '-'],
  [{ old_price_jp: '9,500', old_price_rmb: '458' }, '约458元'],
  [{}, '暂无价格'],
])('the card of an item with the prices %j shows %s in yuan', (goods, price) => {
  displayCurrency.value = 'rmb'
  expect(drawn({ goods }).replace(/<[^>]*>/g, '')).toBe(price)
  displayCurrency.value = 'jpy'
})
