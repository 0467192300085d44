import { expect, test } from 'vitest'
import type { RelatedGoods } from '~/api/goods'
import { buyModels } from '~/api/lists/codes'
import { relatedLists } from './relatedLists'

const goods = (pos: string, action = 'vo://mall/goods_detail?pid=1&pay_src=old') => ({ action, others: { pos } }) as RelatedGoods
const all = [goods('related'), goods('recommend'), goods('')]

test.each([
  ['99', buyModels.atOnce, '其它同场商品'],
  ['8', buyModels.atOnce, '相关商品'],
  ['23', buyModels.atOnce, '购买此商品时 其他用户通常一起购买'],
  ['23', buyModels.fromCart, '店铺上新商品'],
  ['3', buyModels.fromCart, '浏览此商品的顾客也同时浏览'],
])('on site %s, related items with buy model %i have the title %s', (site_id, buy_model, title) => {
  expect(relatedLists({ site_id, buy_model }, all)).toEqual([{ title, goods: all }])
})

test('one site has two lists of related items, each with its own source', () => {
  const lists = relatedLists({ site_id: '25', buy_model: buyModels.fromCart }, all)
  expect(lists.map(({ title, goods }) => [title, ...(goods ?? []).map(({ action }) => action)])).toEqual([
    ['相关商品', 'vo://mall/goods_detail?pid=1&pay_src=goods%3Arelation'],
    ['浏览此商品的顾客也同时浏览', 'vo://mall/goods_detail?pid=1&pay_src=goods%3Arelated'],
  ])
  expect(relatedLists({ site_id: '25', buy_model: buyModels.fromCart }, [goods('related', '')])).toHaveLength(1)
})
