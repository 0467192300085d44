import { autorun, when } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { connection } from '~/stores/config/connection'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { CardPage, cardsOnFirstScreen } from './CardPage'
import { cachedPage } from './page/cachedPage'
import { isTabsCard } from './page/PageTabs'
import { trackCardEvent } from './statistics'

vi.mock(import('./statistics'), () => ({ trackCardEvent: vi.fn() }))

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

const path = '/Page/getCardPageList'
const settled = (page: CardPage) => when(() => !page.isLoading)
const idsOf = ({ cards }: CardPage) => cards.map(({ page_card_id }) => page_card_id)

async function openPageWithTabs() {
  const page = new CardPage({ page_id: 'every' })
  await settled(page)
  const bar = page.cards.find(isTabsCard)
  if (!bar) throw new Error('the page has no tabs')
  const [books = '', tea = '', music = ''] = bar.list.map(({ page_id }) => page_id)
  const below = () => new Set(page.cards.slice(page.cards.indexOf(bar) + 1).map(({ page_id }) => page_id))
  return { page, bar, books, tea, music, below }
}

test('a page loaded in parts has the same cards as the whole page', async () => {
  const whole = new CardPage({ page_id: 'every' })
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await Promise.all([settled(whole), settled(page)])
  expect(page.cards.length).toBeLessThan(whole.cards.length)
  while (page.hasMore) await Promise.all([page.loadMore(), page.loadMore()])
  expect(idsOf(page)).toEqual(idsOf(whole))
})

test('a page has its title and cards as soon as it counts as loaded', async () => {
  const page = new CardPage({ page_id: 'newyear' })
  const found: unknown[] = []
  when(
    () => page.hasLoaded,
    () => found.push(page.info?.page_id, page.cards.length > 0),
  )
  await settled(page)
  expect(found).toEqual(['newyear', true])
})

test('a page that starts from its last visit shows the current title', async () => {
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

test('offline, a page shows its last visit until the connection returns', async () => {
  const visited = new CardPage({ page_id: 'every' })
  await settled(visited)
  const whole = visited.cards.length
  expect(whole).toBeGreaterThan(cardsOnFirstScreen)
  // The first part is stored apart, so that a visit of the whole page doesn't begin with it.
  await settled(new CardPage({ page_id: 'every', isPaged: true }))
  await vi.waitFor(() => expect(cachedPage({ page_id: 'every', isPaged: true }, vi.fn()).last).toBeDefined(), 5000)
  market.faults = [{ path, kind: 'drop', times: 2 }]
  const page = new CardPage({ page_id: 'every' })
  await settled(page)
  expect([page.cards.length, page.notice, page.isReloadDue]).toEqual([whole, '网络请求失败', false])
  /** Another request gets its response, while this page's own are still lost. */
  const comeBack = () => {
    connection.markUnanswered()
    connection.markReachable()
  }
  comeBack()
  expect(page.isReloadDue).toBe(true)
  await page.catchUp()
  expect([page.cards.length, market.faults, page.isReloadDue]).toEqual([whole, [], false])
  comeBack()
  const [old] = page.cards
  await page.catchUp()
  expect(page.cards[0]).not.toBe(old)
  expect([page.cards.length, page.isReloadDue]).toEqual([whole, false])
  comeBack()
  expect(page.isReloadDue).toBe(false)
})

test("a failed refresh doesn't stop a page from loading its other cards", async () => {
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

test('an outdated page loads each part once after the connection returns', async () => {
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await settled(page)
  market.faults = [{ path, kind: 'drop' }]
  await page.catchUp()
  await page.loadMore()
  market.faults = []
  connection.markUnanswered()
  connection.markReachable()
  const fetching = vi.spyOn(globalThis, 'fetch')
  await Promise.all([page.loadMore(), page.isReloadDue && page.catchUp()])
  await page.loadMore()
  const parts = fetching.mock.calls.map(([url]) => new URLSearchParams(String(url)).get('paging'))
  expect([parts.length, new Set(parts).size, page.isReloadDue]).toEqual([2, 2, false])
})

test('a page with an empty id fails instead of showing the home page', async () => {
  const page = new CardPage({ page_id: '' })
  await settled(page)
  expect(page).toMatchObject({ hasLoaded: false, failure: '页面不存在或已下线' })
})

test('a page or part that fails to load shows why, and can be retried', async () => {
  market.faults = [{ path, kind: 'refuse', message: '系统繁忙', times: 1 }]
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await settled(page)
  expect(page).toMatchObject({ hasLoaded: false, failure: '系统繁忙' })
  await page.refresh()
  const first = idsOf(page)
  market.faults = [{ path, kind: 'drop', times: 1 }]
  await page.loadMore()
  expect(page.failure).toBe('网络请求失败')
  expect(idsOf(page)).toEqual(first)
  await page.loadMore()
  expect(page.failure).toBe('')
  expect(page.cards.length).toBeGreaterThan(first.length)
})

test("a late response for one tab doesn't replace the cards of another", async () => {
  const { page, bar, tea, music, below } = await openPageWithTabs()
  market.faults = [{ path, kind: 'slow', milliseconds: 60, times: 1 }]
  const slow = page.openTab(bar, tea)
  expect(page.tabs.chosenTab(bar)).toBe(tea)
  await page.openTab(bar, music)
  expect(below()).toEqual(new Set([music]))
  await slow
  expect(below()).toEqual(new Set([music]))
  expect(page.tabs.chosenTab(bar)).toBe(music)
})

test('a tab that is tapped during a refresh opens on the new page', async () => {
  const { page, bar, tea, below } = await openPageWithTabs()
  const renewed = page.refresh()
  page.openTab(bar, tea)
  expect(page.tabs.chosenTab(bar)).toBe(tea)
  await renewed
  expect(page.cards).not.toContain(bar)
  expect(below()).toContain(tea)
  expect(page.cards.filter(isTabsCard).map(page.tabs.chosenTab)).toEqual([tea])
})

test('refreshing a page keeps the chosen tab, and shows no other meanwhile', async () => {
  const { page, bar, tea } = await openPageWithTabs()
  await page.openTab(bar, tea)
  const idsBefore = idsOf(page)
  const seen: string[][] = []
  const stop = autorun(() => seen.push(idsOf(page)))
  await page.refresh()
  stop()
  expect(page.cards).not.toContain(bar)
  expect(seen).toEqual([idsBefore, idsBefore])
  expect(page.cards.filter(isTabsCard).map(page.tabs.chosenTab)).toEqual([tea])
})

test('a tab that was open before shows again offline', async () => {
  const { page, bar, books, tea } = await openPageWithTabs()
  const idsBefore = idsOf(page)
  await page.openTab(bar, tea)
  const withTea = idsOf(page)
  market.faults = [{ path, kind: 'drop' }]
  await page.openTab(bar, books)
  expect(idsOf(page)).toEqual(idsBefore)
  await page.openTab(bar, tea)
  expect(idsOf(page)).toEqual(withTea)
})

test('a tab that fails to load keeps the previous one, and reports no tap', async () => {
  const { page, bar, books, tea } = await openPageWithTabs()
  vi.mocked(trackCardEvent).mockClear()
  const idsBefore = idsOf(page)
  market.faults = [{ path, kind: 'drop' }]
  await page.openTab(bar, tea)
  expect(page.notice).toBe('网络请求失败')
  expect(page.tabs.chosenTab(bar)).toBe(books)
  expect(page.tabs.isAwaiting(bar)).toBe(false)
  expect(idsOf(page)).toEqual(idsBefore)
  expect(trackCardEvent).not.toHaveBeenCalled()
  market.faults = []
  await page.openTab(bar, tea)
  expect(trackCardEvent).toHaveBeenCalledExactlyOnceWith(bar, tea)
})

test('a page loads only the parts down to the card that is wanted', async () => {
  const page = new CardPage({ page_id: 'every', isPaged: true })
  await page.loadUntil(() => idsOf(page).includes('gains'))
  expect(idsOf(page)).toContain('gains')
  expect(page.hasMore).toBe(true)
  await page.loadUntil(() => false)
  expect(page.hasMore).toBe(false)
})

test('a page ends if the back end sends the same part again', async () => {
  const card = { page_id: 'same', page_card_id: '1', type: 'blank', conf: { scale: 10 }, list: [] }
  vi.stubGlobal('fetch', async () =>
    Response.json({ code: 0, data: { page_info: { conf: {} }, card_list: [card], has_more: true } }),
  )
  const page = new CardPage({ page_id: 'same', isPaged: true })
  await page.loadUntil(() => page.cards.length > 1)
  expect(idsOf(page)).toEqual(['1'])
})
