import { beforeEach, expect, test, vi } from 'vitest'
import { FilterChoice } from '~/features/refinement/FilterChoice'
import { takeToast } from '~/ui/feedback/testing'
import { OptionChoice } from '~/ui/filters/panels/OptionChoice'
import { goodsOfSeller } from '~backend/catalogue/goods'
import { sellersOf } from '~backend/catalogue/sellers'
import type { Market } from '~backend/market'
import { changeResponsesOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { Shop } from './Shop'
import { shopOptions } from './shopOptions'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

const [largest] = sellersOf('4').toSorted((a, b) => goodsOfSeller(b.id).length - goodsOfSeller(a.id).length)
const shopId = largest?.id ?? ''

async function visit(keyword?: string) {
  const shop = new Shop(shopId, keyword)
  await found(shop)
  return shop
}
const found = (shop: Shop) => waitUntil(() => shop.results?.list.hasLoaded === true || Boolean(shop.results?.list.failure))
const prices = ({ results }: Shop) => results?.list.items.map(({ price_jp }) => Number(price_jp.replaceAll(',', ''))) ?? []
const all = async ({ results }: Shop) => {
  while (results?.list.hasMore && !results.list.failure) await results.list.loadMore()
  return results?.list.items.map(({ pid }) => pid) ?? []
}

test('a shop loads its goods page by page, down to the last one', async () => {
  const inStock = goodsOfSeller(shopId).filter(({ stock }) => stock > 0)
  const goods = await all(await visit())
  expect(goods.length).toBeGreaterThan(20)
  expect(new Set(goods)).toEqual(new Set(inStock.map(({ pid }) => pid)))
})

test('a shop sorts and filters its goods, and shows bestsellers without a request', async () => {
  const shop = await visit()
  const { refinement } = shop
  if (!refinement) throw new Error('nothing to refine')
  refinement.sortBy('price_asc')
  await found(shop)
  expect(prices(shop)).toEqual(prices(shop).toSorted((a, b) => a - b))

  const draft = refinement.filters.draft()
  await draft.loadFields()
  const category = draft.fields.find(({ name }) => name === 'category')
  const branch = category?.options[0]
  if (!category || !branch) throw new Error('no categories')
  const [leaf] = await draft.loadOptions(category, branch)
  draft.choose(category, [leaf?.value ?? ''])
  refinement.changeFilters(({ replace }) => replace(draft))
  await found(shop)
  expect(refinement.filters.tags.map(({ label }) => label)).toEqual([leaf?.label])
  expect(await all(shop)).toHaveLength(Number.parseInt(leaf?.sub_label ?? '', 10))
  const reopened = refinement.filters.draft()
  await reopened.loadFields()
  expect(reopened.tags.map(({ label }) => label)).toEqual([leaf?.label])

  const resultsBefore = shop.results
  refinement.sortBy('hot')
  expect([shop.showsTopGoods, shop.results]).toEqual([true, resultsBefore])
  shop.search()
  await found(shop)
  expect(shop.showsTopGoods).toBe(false)
  refinement.sortBy('hot')
  refinement.changeFilters(({ clear }) => clear())
  await found(shop)
  expect([shop.showsTopGoods, prices(shop).length]).toEqual([false, 20])
})

test('after a refused keyword, a shop can search for another one', async () => {
  const shop = await visit('象牙')
  expect(shop.results?.refusal).toBe('sensitive')
  shop.input.setText('')
  shop.search()
  await found(shop)
  expect([shop.results?.refusal, prices(shop).length]).toEqual([undefined, 20])
})

test("if the next page of a shop's goods is refused, the shown ones stay", async () => {
  const shop = await visit()
  market.faults = [{ path: '/Seller/searchGoods', kind: 'refuse', code: 6006, message: 'down', times: 1 }]
  await shop.results?.list.loadMore()
  expect([shop.results?.refusal, prices(shop).length, shop.results?.list.failure]).toEqual([undefined, 20, 'down'])
  await shop.results?.list.loadMore()
  expect(prices(shop).length).toBeGreaterThan(20)
})

test("sorting a shop's goods ignores a keyword that was typed but not searched", async () => {
  const shop = await visit('バッグ')
  shop.input.setText('象牙')
  shop.refinement?.sortBy('price_asc')
  await found(shop)
  expect([shop.results?.query.keyword, shop.input.text, shop.results?.refusal]).toEqual(['バッグ', 'バッグ', undefined])
  shop.clearKeyword()
  shop.refinement?.changeFilters(({ clear }) => clear())
  expect([shop.results?.query.keyword, shop.input.text]).toEqual(['', ''])
})

test('a closed shop loads as missing, an unreachable one as failed', async () => {
  const shop = new Shop('1')
  await waitUntil(() => shop.details.value !== undefined)
  expect([shop.details.value?.relation, shop.results]).toEqual([undefined, undefined])
  market.faults = [{ path: '/Seller/indexV1', kind: 'drop', times: 1 }]
  const other = new Shop(shopId)
  await waitUntil(() => other.details.failure !== '')
  market.faults = [{ path: '/Seller/indexV1', kind: 'refuse', code: 6006, message: 'down', times: 1 }]
  await other.details.refresh()
  expect(other.details.failure).toContain('搜索服务打瞌睡了')
  await other.details.refresh()
  await found(other)
  expect(prices(other).length).toBeGreaterThan(0)
})

test('a shop without a record still shows its goods', async () => {
  changeResponsesOf('/Seller/', (shop) => ({ ...shop, info: undefined }))
  const shop = await visit()
  expect(shop.details.value?.index).toBeDefined()
  expect(prices(shop)).toHaveLength(20)
})

test('at most three brands of a shop can be chosen', async () => {
  const shop = await visit()
  const brands = shop.refinement?.filters.fields.find(({ name }) => name === 'brands')
  if (!brands) throw new Error('no brands')
  const choice = new OptionChoice(['1', '2', '3'], brands)
  choice.toggle('4')
  expect([choice.chosen, takeToast()]).toEqual([['1', '2', '3'], '最多选择3个品牌'])
  choice.toggle('2')
  choice.toggle('4')
  expect(choice.chosen).toEqual(['1', '3', '4'])
})

test('each chosen brand of a shop has a tag, which removes only that brand', async () => {
  const { refinement } = await visit()
  const filters = refinement?.filters
  const [first, second] = filters?.fields.find(({ name }) => name === 'brands')?.options ?? []
  if (!filters || !first || !second) throw new Error('no brands')
  filters.set({ brands: `${first.value},${second.value}`, price: '1000,90000' })
  expect(filters.tags.map(({ label }) => label)).toEqual(['1000-90000', first.label, second.label])
  filters.set(filters.tags[1]?.without ?? {})
  expect(filters.values).toEqual({ brands: second.value, price: '1000,90000' })
})

test('subcategories that came with their category need no request', async () => {
  const index = (await visit()).details.value?.index
  const [above] = index?.first_category ?? []
  if (!index || !above) throw new Error('no categories')
  const below = { ...above, cat_id: 'below', has_child: false }
  const offered = shopOptions(shopId, { ...index, first_category: [{ ...above, children: [below] }] })
  const choice = new FilterChoice('4', {}, offered)
  const category = (await choice.loadFields()).find(({ name }) => name === 'category')
  market.faults = [{ path: '/Seller/getCatChild', kind: 'drop' }]
  const options = category && (await choice.loadOptions(category, category.options[0]))
  expect(options?.map(({ value }) => value)).toEqual(['below'])
})

test("closing a shop's filters without confirming keeps the loaded subcategories", async () => {
  const { refinement } = await visit()
  const visitShop = async () => {
    const draft = refinement?.filters.draft()
    const category = (await draft?.loadFields())?.find(({ name }) => name === 'category')
    return category && draft?.loadOptions(category, category.options[0])
  }
  const options = await visitShop()
  expect(options?.length).toBeGreaterThan(0)
  market.faults = [{ path: '/Seller/getCatChild', kind: 'error' }]
  expect(await visitShop()).toEqual(options)
})

test('a shop without an id in its record can be followed, and loads more', async () => {
  await signInAs('13800001111')
  const send = fetch
  const sentTexts: string[] = []
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init?.body instanceof FormData) init.body.forEach((value) => void sentTexts.push(String(value)))
    const response = await send(url, init)
    if (!url.includes('/Seller/')) return response
    const json = await response.json()
    if (json.data.info) json.data.info.id = undefined
    if (json.data.has_next) json.data.has_next = 2
    return Response.json(json)
  })
  const shop = await visit()
  await shop.details.value?.relation?.toggleFollowed()
  expect(sentTexts.join()).toContain(shopId)
  shop.refinement?.sortBy('price_asc')
  await found(shop)
  expect(shop.results?.list.hasMore).toBe(true)
})
