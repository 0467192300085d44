import { beforeEach, expect, test, vi } from 'vitest'
import { preferences } from '~/device/preferences'
import { startMockBackEnd } from '~backend/testing'
import { siteList } from './siteList'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
})

test('only a shop added after the first look is new, until it is opened', async () => {
  await siteList.load()
  expect(siteList.hasNewShops).toBe(false)
  Object.assign(market, { startedAt: 0 })
  const shops = (await siteList.load()).free_purchase_site.flatMap(({ site_list }) => site_list)
  const newest = shops.filter(({ web_domain }) => siteList.isNew(web_domain))
  expect([siteList.hasNewShops, newest.length]).toEqual([true, 1])
  siteList.markSeen(newest[0]?.web_domain ?? '')
  expect(siteList.hasNewShops).toBe(false)
})

test("the first shops that a user sees aren't new, even after an empty list", async () => {
  const { fetch } = globalThis
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { free_purchase_site: [] } }))
  await siteList.load()
  vi.stubGlobal('fetch', fetch)
  const { free_purchase_site } = await siteList.load()
  expect([free_purchase_site.length > 0, siteList.hasNewShops]).toEqual([true, false])
})
