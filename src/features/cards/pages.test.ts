import { beforeEach, expect, test, vi } from 'vitest'
import { cardPages } from '~/api/content/cardPages'
import { pageGetCardPageList } from '~/api/content/pages'
import { isOnSale } from '~backend/catalogue/auctions'
import { searchGoods } from '~backend/catalogue/search/search'
import { siteConfig } from '~backend/catalogue/siteConfig'
import { day, now } from '~backend/catalogue/time'
import type { MakePage } from '~backend/pages/parts/page'
import { sitePages } from '~backend/pages/parts/sitePage'
import { drawPicture } from '~backend/pictures/index'
import { subjectOf } from '~backend/pictures/subject'
import { startMockBackEnd } from '~backend/testing'
import { webPage } from '~backend/web/index'
import { parseCardList } from './registry'

const pages = { ...import.meta.glob<MakePage>('~backend/pages/*.ts', { import: 'default', eager: true }), ...sitePages }
/** How many cards of a page can't be read: one is broken, and one belongs to a later version of the app. */
const unreadable: Record<string, number> = { every: 2 }

beforeEach(startMockBackEnd)

const pageIds: Partial<Record<string, string>> = cardPages
const ids = Object.keys(pages)
  .map((path) => path.replace(/.*\/(.*)\.ts/, '$1'))
  .map((name) => pageIds[name] ?? name)

test.each([...new Set([...ids, ...Object.values(cardPages)])])('the app can read every card of the page %s', async (page_id) => {
  const { card_list, page_info } = await pageGetCardPageList({ page_id })
  expect(page_info.page_id).toBe(page_id)
  expect(await parseCardList(card_list)).toHaveLength(card_list.length - (unreadable[page_id] ?? 0))
})

test.each(['01', '04', '07', '10'])('in month %s, all pictures, searches and links of the card pages exist', (month) => {
  vi.useFakeTimers({ now: new Date(`2027-${month}-15`) })
  const json = JSON.stringify(Object.values(pages).map((make) => make()))
  vi.useRealTimers()
  const all = (pattern: RegExp) => [...new Set([...json.matchAll(pattern)].map(([, found = '']) => decodeURIComponent(found)))]
  const pictures = all(/\/picture\/([\w-]+)\./g)
  const searches = all(/(\/search\w*\?[^"]*keywords?=[^"]+)/g).map((link) => new URLSearchParams(link.split('?')[1]))
  const findsNothing = (search: URLSearchParams) => {
    const site = search.get('site_id')
    const words = search.get('keyword') ?? search.get('keywords') ?? ''
    const siteIds = site ? [site] : siteConfig.site_config.ai_search.default_site_id
    return !searchGoods({ words, siteIds, fits: isOnSale }).length
  }
  expect(Math.min(pictures.length, searches.length)).toBeGreaterThan(20)
  expect(pictures.filter((name) => !subjectOf(name) && !drawPicture(name))).toEqual([])
  expect(searches.filter(findsNothing).map(String)).toEqual([])
  expect(all(/\/card\?page_id=([^"&]+)/g).filter((id) => !ids.includes(id))).toEqual([])
  const webUrls = all(/\/http\?url=([^"&]+)/g).map((url) => new URL(url))
  expect(webUrls.filter(({ host, pathname }) => !webPage(host, pathname, {})?.ok).map(String)).toEqual([])
})

test('each list headed 即将截拍 has only auctions that end within a day', () => {
  const cards = Object.values(pages).flatMap((make) => make().cards)
  const lists = cards.filter((_, index) => JSON.stringify(cards[index - 1])?.includes('即将截拍')).map(({ list }) => list)
  const ends = lists.map(
    (list) =>
      JSON.stringify(list)
        .match(/(?<="auction_end_time":)\d+/g)
        ?.map(Number) ?? [],
  )
  expect(ends.map(({ length }) => length > 0)).toEqual([true, true])
  expect(Math.max(...ends.flat()) * 1000).toBeLessThan(now() + day)
})
