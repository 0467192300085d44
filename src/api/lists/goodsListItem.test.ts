import { expect, test } from 'vitest'
import { goodsList, goodsListItem } from './goodsListItem'

test('only a stock of 0 means sold out, and a missing one is unknown', () => {
  expect(
    [{}, { have_stock: null }, { have_stock: '0' }, { have_stock: 3 }].map((json) => goodsListItem(json).have_stock),
  ).toEqual([undefined, undefined, 0, 3])
})

test('a listed item is readable even if parts are of the wrong kind', () => {
  const [goods, ...others] = goodsList([
    { pid: 12, price_jp: 1200, super_deal: 1, tags: null, tags_v2: [{}, 'x', { text: '包邮', button: 'x' }], auction: {} },
    {},
    'x',
  ])
  expect(others).toEqual([])
  expect(goods).toMatchObject({ pid: '12', price_jp: '1200', super_deal: 1, tags: [], auction: undefined })
  expect(goods?.tags_v2.map(({ text, button }) => [text, button])).toEqual([['包邮', []]])
})
