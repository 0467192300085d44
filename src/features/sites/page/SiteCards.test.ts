import { beforeEach, expect, test, vi } from 'vitest'
import type { Market } from '~backend/market'
import { useStandInBackEnd, when } from '~backend/testing'
import { SiteCards } from './SiteCards'

let market: Market
beforeEach(() => {
  market = useStandInBackEnd()
})

const args = { page_id: 'site-13', site_id: '13' }

test('what others buy on a site follows its cards, when it is wanted, and goes on though its first page failed', async () => {
  const plain = new SiteCards(args)
  market.faults = [{ path: '/Page/getIndexRecommendListV1', kind: 'drop', times: 1 }]
  const site = new SiteCards({ ...args, showRecommended: true })
  await when(() => site.goods?.failure === '网络请求失败')
  await site.refresh()
  expect(new Set(site.goods?.items.map(({ site_id }) => site_id))).toEqual(new Set(['13']))
  expect(plain.cards.cards.length).toBeGreaterThan(4)
  expect(plain.goods).toBeUndefined()
})

test('a site without cards of its own still shows what others buy there', async () => {
  const answer = fetch
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) =>
    address.includes('/Page/getCardPageList') ? Response.json({ code: 0, data: { card_list: [] } }) : answer(address, init),
  )
  const site = new SiteCards({ ...args, showRecommended: true })
  await when(() => Boolean(site.goods?.hasLoaded))
  expect(site.cards.cards).toEqual([])
  expect(site.goods?.isEmpty).toBe(false)
})
