import { beforeEach, expect, test, vi } from 'vitest'
import { CardPage } from '~/features/cards/CardPage'
import type { Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { SiteCards } from './SiteCards'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

const args = { page_id: 'site-13', site_id: '13' }

test("recommended items follow a site's cards on request, even after a failure", async () => {
  const plain = new SiteCards(args)
  market.faults = [{ path: '/Page/getIndexRecommendListV1', kind: 'drop', times: 1 }]
  const site = new SiteCards({ ...args, showRecommended: true })
  await waitUntil(() => site.goods?.failure === '网络请求失败')
  await site.refresh()
  expect(new Set(site.goods?.items.map(({ site_id }) => site_id))).toEqual(new Set(['13']))
  expect(plain.cards.cards.length).toBeGreaterThan(4)
  expect(plain.goods).toBeUndefined()
})

test('a site without cards still shows recommended items', async () => {
  const send = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.includes('/Page/getCardPageList') ? Response.json({ code: 0, data: { card_list: [] } }) : send(url, init),
  )
  const site = new SiteCards({ ...args, showRecommended: true })
  await waitUntil(() => Boolean(site.goods?.hasLoaded))
  expect(site.cards.cards).toEqual([])
  expect(site.goods?.isEmpty).toBe(false)
})

test.each([
  ["on a site's page, a tapped tab sends its own bar, not those below", () => new SiteCards(args).cards, ['upper']],
  ['on any other page, a tapped tab sends all bars', () => new CardPage({ page_id: 'two-bars' }), ['upper', 'lower']],
])('%s', async (_, open, expected) => {
  const bar = (page_card_id: string) => ({ type: 'tabs', page_card_id, conf: {}, list: [{ page_id: 'a' }, { page_id: 'b' }] })
  const requestedBars: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    const bars = new URL(url, 'http://localhost').searchParams.get('ext_data')
    if (bars) requestedBars.push(bars)
    return Response.json({ code: 0, data: { card_list: [bar('upper'), bar('lower')] } })
  })
  const page = open()
  await waitUntil(() => page.hasLoaded && !page.isLoading)
  await page.openTab(page.cards[0] as Parameters<CardPage['openTab']>[0], 'b')
  const chosen = JSON.parse(requestedBars.at(-1) ?? '') as { page_card_id: string; page_id: string }[]
  expect(chosen.map(({ page_card_id }) => page_card_id)).toEqual(expected)
  expect(chosen[0]?.page_id).toBe('b')
})
