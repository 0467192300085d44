import { autorun, when } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { connection } from '~/stores/config/connection'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { CardPage, cardsOnFirstScreen } from './CardPage'
import { cachedPage } from './page/cachedPage'
import { isTabsCard } from './page/PageTabs'
import { trackCardEvent } from './statistics'

vi.mock('./statistics', () => ({ trackCardEvent: vi.fn() }))

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

const path = '/Page/getCardPageList'
const settled = (page: CardPage) => when(() => !page.isLoading)
const idsOf = ({ cards }: CardPage) => cards.map(({ page_card_id }) => page_card_id)

/** Opens the page that ends with a bar of tabs, and reads it to its end. */
async function openPageWithTabs() {
  const page = new CardPage({ page_id: 'every' })
  await settled(page)
  const bar = page.cards.find(isTabsCard)
  if (!bar) throw new Error('the page has no tabs')
  const [books = '', tea = '', music = ''] = bar.list.map(({ page_id }) => page_id)
  const below = () => new Set(page.cards.slice(page.cards.indexOf(bar) + 1).map(({ page_id }) => page_id))
  return { page, bar, books, tea, music, below }
}

test('a page that comes in parts is the same page, however often the next part is asked for', async () => {
  const whole = new CardPage({ page_id: 'every' })
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await Promise.all([settled(whole), settled(page)])
  expect(page.cards.length).toBeLessThan(whole.cards.length)
  while (page.hasMore) await Promise.all([page.more(), page.more()])
  expect(idsOf(page)).toEqual(idsOf(whole))
})

test('whoever waits for the page finds at once all that came with it', async () => {
  const page = new CardPage({ page_id: 'newyear' })
  const found: unknown[] = []
  when(
    () => page.hasLoaded,
    () => found.push(page.info?.page_id, page.cards.length > 0),
  )
  await settled(page)
  expect(found).toEqual(['newyear', true])
})

test('a page that begins as it was at the last visit takes its title of today', async () => {
  let title = '春祭'
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { page_info: { title, conf: {} } } }))
  const visit = async () => {
    const page = new CardPage({ page_id: 'renamed' })
    await settled(page)
    return page.info?.title
  }
  await visit()
  await when(() => Boolean(cachedPage({ page_id: 'renamed' }, vi.fn()).last))
  title = '夏祭'
  expect(await visit()).toBe('夏祭')
})

test('a page that begins as it was at the last visit stays whole until the back end can send it again', async () => {
  const visited = new CardPage({ page_id: 'every' })
  await settled(visited)
  const whole = visited.cards.length
  expect(whole).toBeGreaterThan(cardsOnFirstScreen)
  // The first part of the page alone isn't what a visit of the whole page begins with.
  await settled(new CardPage({ page_id: 'every', isPaged: true }))
  await vi.waitFor(() => expect(cachedPage({ page_id: 'every', isPaged: true }, vi.fn()).last).toBeDefined(), 5000)
  market.faults = [{ path, kind: 'drop', times: 2 }]
  const page = new CardPage({ page_id: 'every' })
  await settled(page)
  expect([page.cards.length, page.notice, page.isDue]).toEqual([whole, '网络请求失败', false])
  /** Another request is answered, while this page's own are still lost. */
  const comeBack = () => {
    connection.missed()
    connection.reached()
  }
  comeBack()
  expect(page.isDue).toBe(true)
  await page.catchUp()
  expect([page.cards.length, market.faults, page.isDue]).toEqual([whole, [], false])
  comeBack()
  const [old] = page.cards
  await page.catchUp()
  expect(page.cards[0]).not.toBe(old)
  expect([page.cards.length, page.isDue]).toEqual([whole, false])
  comeBack()
  expect(page.isDue).toBe(false)
})

test('a page that is read again in vain while its other cards are on their way gets these all the same', async () => {
  const visited = new CardPage({ page_id: 'every' })
  await settled(visited)
  await vi.waitFor(() => expect(cachedPage({ page_id: 'every' }, vi.fn()).last).toBeDefined(), 5000)
  market.faults = [
    { path, kind: 'slow', milliseconds: 500, times: 1 },
    { path, kind: 'drop', times: 1 },
  ]
  const page = new CardPage({ page_id: 'every' })
  await when(() => page.hasLoaded)
  expect(page.cards.length).toBeLessThan(visited.cards.length)
  await page.refresh()
  await settled(page)
  expect([page.cards.length, market.faults]).toEqual([visited.cards.length, []])
})

test('a page that fell behind asks for each part once when the back end is back, although its end asks for more', async () => {
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await settled(page)
  market.faults = [{ path, kind: 'drop' }]
  await page.catchUp()
  await page.more()
  market.faults = []
  connection.missed()
  connection.reached()
  const sent = vi.spyOn(globalThis, 'fetch')
  await Promise.all([page.more(), page.isDue && page.catchUp()])
  await page.more()
  const parts = sent.mock.calls.map(([address]) => new URLSearchParams(String(address)).get('paging'))
  expect([parts.length, new Set(parts).size, page.isDue]).toEqual([2, 2, false])
})

test('a page that was configured without its number is not the home page', async () => {
  const page = new CardPage({ page_id: '' })
  await settled(page)
  expect(page).toMatchObject({ hasLoaded: false, failure: '页面不存在或已下线' })
})

test('what fails says so and can be asked for again', async () => {
  market.faults = [{ path, kind: 'refuse', message: '系统繁忙', times: 1 }]
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await settled(page)
  expect(page).toMatchObject({ hasLoaded: false, failure: '系统繁忙' })
  await page.refresh()
  const first = idsOf(page)
  market.faults = [{ path, kind: 'drop', times: 1 }]
  await page.more()
  expect(page.failure).toBe('网络请求失败')
  expect(idsOf(page)).toEqual(first)
  await page.more()
  expect(page.failure).toBe('')
  expect(page.cards.length).toBeGreaterThan(first.length)
})

test('the slow answer of one tab never lands under another', async () => {
  const { page, bar, tea, music, below } = await openPageWithTabs()
  market.faults = [{ path, kind: 'slow', milliseconds: 60, times: 1 }]
  const slow = page.openTab(bar, tea)
  expect(page.tabs.chosen(bar)).toBe(tea)
  await page.openTab(bar, music)
  expect(below()).toEqual(new Set([music]))
  await slow
  expect(below()).toEqual(new Set([music]))
  expect(page.tabs.chosen(bar)).toBe(music)
})

test('a tab that is tapped while the page is read anew opens on the new page', async () => {
  const { page, bar, tea, below } = await openPageWithTabs()
  const renewed = page.refresh()
  page.openTab(bar, tea)
  expect(page.tabs.chosen(bar)).toBe(tea)
  await renewed
  expect(page.cards).not.toContain(bar)
  expect(below()).toContain(tea)
  expect(page.cards.filter(isTabsCard).map(page.tabs.chosen)).toEqual([tea])
})

test('a page that is read anew keeps the chosen tab, and never shows another meanwhile', async () => {
  const { page, bar, tea } = await openPageWithTabs()
  await page.openTab(bar, tea)
  const before = idsOf(page)
  const seen: string[][] = []
  const stop = autorun(() => seen.push(idsOf(page)))
  await page.refresh()
  stop()
  expect(page.cards).not.toContain(bar)
  expect(seen).toEqual([before, before])
  expect(page.cards.filter(isTabsCard).map(page.tabs.chosen)).toEqual([tea])
})

test('a tab that was open before shows again without the back end', async () => {
  const { page, bar, books, tea } = await openPageWithTabs()
  const before = idsOf(page)
  await page.openTab(bar, tea)
  const withTea = idsOf(page)
  market.faults = [{ path, kind: 'drop' }]
  await page.openTab(bar, books)
  expect(idsOf(page)).toEqual(before)
  await page.openTab(bar, tea)
  expect(idsOf(page)).toEqual(withTea)
})

test('a tab that cannot be had leaves the one before, says why, and counts as no tap', async () => {
  const { page, bar, books, tea } = await openPageWithTabs()
  vi.mocked(trackCardEvent).mockClear()
  const before = idsOf(page)
  market.faults = [{ path, kind: 'drop' }]
  await page.openTab(bar, tea)
  expect(page.notice).toBe('网络请求失败')
  expect(page.tabs.chosen(bar)).toBe(books)
  expect(page.tabs.isAwaiting(bar)).toBe(false)
  expect(idsOf(page)).toEqual(before)
  expect(trackCardEvent).not.toHaveBeenCalled()
  market.faults = []
  await page.openTab(bar, tea)
  expect(trackCardEvent).toHaveBeenCalledExactlyOnceWith(bar, tea)
})

test('reads on for a card on a later part, and no further', async () => {
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await page.readUntil(() => idsOf(page).includes('gains'))
  expect(idsOf(page)).toContain('gains')
  expect(page.hasMore).toBe(true)
  await page.readUntil(() => false)
  expect(page.hasMore).toBe(false)
})
