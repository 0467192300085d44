import { beforeEach, expect, test } from 'vitest'
import { delay } from '~/device/clock'
import { sites } from '~backend/catalogue/sites'
import type { Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { SiteGoods } from './SiteGoods'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

async function open(site_id: string) {
  const site = new SiteGoods(site_id)
  await waitUntil(() => site.list?.hasLoaded === true)
  return site
}
const names = ({ list }: SiteGoods) => list?.items.map(({ pname }) => pname) ?? []

test.each(sites.map(({ id, cnName }) => [cnName, id]))('%s opens with goods of its first category', async (_, id) => {
  const site = await open(id)
  expect(site.category).toBe(site.categories.value?.[0])
  expect(site.kind).toBe(site.kinds?.value?.[0])
  expect(names(site).length).toBeGreaterThan(0)
  expect(site.list?.items.every(({ site_id }) => site_id === id)).toBe(true)
})

test('a site shows its goods before a slow advert arrives', async () => {
  market.faults = [{ path: '/Site/getSitePopAd', kind: 'slow', milliseconds: 300, times: 1 }]
  const site = await open('13')
  expect(site.adverts).toBeUndefined()
  await waitUntil(() => site.adverts?.length === 1)
})

test('late subcategories of a category that the user has left are ignored', async () => {
  const site = await open('3')
  const [, second, third] = site.categories.value ?? []
  if (!second || !third) throw new Error('too few categories')
  market.faults = [{ path: '/Site/getSubCat', kind: 'slow', milliseconds: 60, times: 1 }]
  site.chooseCategory(second)
  site.chooseCategory(third)
  await waitUntil(() => site.list?.hasLoaded === true)
  const list = site.list
  await delay(100)
  expect([site.category, site.list]).toEqual([third, list])
  expect(site.kind?.cat_id.startsWith(third.cat_id)).toBe(true)
})

test.each(['3', '13'])('a search within a category also applies to later pages (site %s)', async (id) => {
  const site = await open(id)
  const word = '奥林巴斯'
  site.input.setText(word)
  site.search()
  await waitUntil(() => site.list?.hasLoaded === true)
  while (site.list?.hasMore && !site.list.failure) await site.list.loadMore()
  expect(names(site).length).toBeGreaterThan(0)
  expect(names(site).every((name) => name.includes(word))).toBe(true)
})
