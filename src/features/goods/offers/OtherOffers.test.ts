import { beforeEach, expect, test } from 'vitest'
import { searchGetGoodsList } from '~/api/search/byRequest'
import { delay } from '~/device/clock'
import { preferences } from '~/device/preferences'
import { readAppLink } from '~/navigation/links'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { takeToast } from '~/ui/feedback/testing'
import { allGoods, type Goods, goods as onSale } from '~backend/catalogue/goods'
import { otherOffersOf } from '~backend/catalogue/offers'
import { goodsLink } from '~backend/catalogue/records'
import { hasBranches } from '~backend/catalogue/search/foundRecord'
import type { Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { OtherOffers } from './OtherOffers'
import { RelatedSellerGoods } from './RelatedSellerGoods'

let market: Market
beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
})

test('an item lists its other shops and conditions, in Chinese on a translated page', async () => {
  const goods = onSale.find((item) => item.siteId === '1' && otherOffersOf(item).length > 1) as Goods
  const shops = new Set(otherOffersOf(goods).map(({ seller }) => seller))
  shops.delete(goods.seller)
  const inOtherCondition = otherOffersOf(goods).filter(({ condition }) => condition !== goods.condition)
  const page = new GoodsDetailPageState({ pid: goods.pid }, () => {})
  const others = new OtherOffers(page)
  await waitUntil(() => Boolean(others.shops?.length && others.conditions?.length))
  expect([others.shops?.length, others.conditions?.length]).toEqual([shops.size, inOtherCondition.length])
  expect(others.shownTranslations).toBeUndefined()
  page.translation.toggle()
  await waitUntil(() => Boolean(others.shownTranslations?.size))
  expect(others.shownTranslations?.get(goods.name)).toBe(goods.nameZh)
  others.dispose()
})

test('a variant without other shops and conditions shows none of the last one', async () => {
  const goods = onSale.find((item) => item.siteId === '1' && otherOffersOf(item).length > 1) as Goods
  const page = new GoodsDetailPageState({ pid: goods.pid }, () => {})
  const others = new OtherOffers(page)
  await waitUntil(() => Boolean(others.shops?.length && others.conditions?.length))
  page.translation.toggle()
  await waitUntil(() => others.translations.size > 0)
  await page.loading.switchTo(onSale.find(({ siteId }) => siteId === '4')?.pid ?? '')
  expect([others.shops, others.conditions, others.translations.size]).toEqual([undefined, undefined, 0])
  others.dispose()
})

test("other shops appear even if the item's first response didn't mention them", async () => {
  const goods = onSale.find((item) => item.siteId === '1' && otherOffersOf(item).length > 1) as Goods
  const page = new GoodsDetailPageState({ pid: goods.pid }, () => {})
  const { async_fetch } = (await page.loading.waitForGoods()) ?? {}
  page.loading.updateResponse(goods.pid, { async_fetch: undefined })
  const others = new OtherOffers(page)
  page.loading.updateResponse(goods.pid, { async_fetch })
  await waitUntil(() => Boolean(others.shops?.length))
  others.dispose()
})

test('reloading an item also reloads the offers that had failed', async () => {
  const goods = onSale.find((item) => item.siteId === '1' && otherOffersOf(item).length > 1) as Goods
  market.faults = ['/Goods/getRelShopList', '/Goods/getPriceList'].map((path) => ({ path, kind: 'refuse' }))
  const page = new GoodsDetailPageState({ pid: goods.pid }, () => {})
  const others = new OtherOffers(page)
  await waitUntil(() => Boolean(others.shops && others.conditions))
  expect([others.shops, others.conditions]).toEqual([[], []])
  market.faults = []
  await page.loading.refresh()
  await waitUntil(() => Boolean(others.shops?.length && others.conditions?.length))
  others.dispose()
})

test('a search result with several branches opens the offers of all of them', async () => {
  const goods = allGoods().find(hasBranches) as Goods
  const { list } = await searchGetGoodsList({ keyword: goods.name, site_id: goods.siteId })
  const link = list.find(({ pid }) => pid === goods.pid)?.jump_rel_shop_action ?? ''
  expect(readAppLink(link)?.path).toBe('/goods_rel_seller')
  const choice = new RelatedSellerGoods(readAppLink(link)?.query ?? {})
  await waitUntil(() => Boolean(choice.goods.value))
  const offers = choice.goods.value?.seller_list.map(({ action }) => action)
  expect(offers).toEqual(expect.arrayContaining([goods, ...otherOffersOf(goods)].map(({ pid }) => goodsLink(pid))))

  market.faults = [{ path: '/Goods/getRelShopList', kind: 'refuse', times: 1 }]
  takeToast()
  choice.toggleTranslation()
  choice.dispose()
  await waitUntil(() => !market.faults.length)
  await delay(50)
  expect(takeToast()).toBeUndefined()
})
