import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { userSearchBlockSetGoodsBlocked } from '~/api/lists/searchBlocks'
import { delay } from '~/device/clock'
import { foreground } from '~/device/foreground'
import { preferences } from '~/device/preferences'
import { connection } from '~/stores/config/connection'
import { reloadOrFail } from '~/stores/reloads'
import { userStore } from '~/stores/user/user'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { HomeFeeds } from './feeds/HomeFeeds'
import { HomeTabState } from './HomeTabState'

let market: Market
beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
})

const titles = (feeds: HomeFeeds) => feeds.posts.posts.list.items.map(({ title }) => title)
const settled = (feeds: HomeFeeds) => waitUntil(() => !feeds.posts.posts.list.isLoading && !feeds.goods?.list.isLoading)

async function openFeeds() {
  const feeds = new HomeFeeds()
  await settled(feeds)
  return feeds
}

/** Loads the cards. Resolves with them once they are stored for the next start. */
async function visit() {
  const { cards } = new HomeTabState()
  await waitUntil(() => cards.hasLoaded && !cards.isLoading && Boolean(preferences.read('kept_home')))
  return cards.cards
}

test('home loads the feeds after the cards, and other cards for each user', async () => {
  const home = new HomeTabState()
  expect(home.feeds).toBeUndefined()
  await waitUntil(() => Boolean(home.feeds))
  await waitUntil(() => !home.cards.isLoading)
  const first = home.cards.cards[0]
  userStore.storeUserId({ uid: 5 })
  await waitUntil(() => !home.cards.isLoading)
  const second = home.cards.cards[0]
  expect(second).not.toBe(first)
  connection.markLost()
  userStore.logOutLocally()
  expect(home.cards.isLoading).toBe(false)
  connection.markReachable()
  await waitUntil(() => !home.cards.isLoading)
  expect(home.cards.cards[0]).not.toBe(second)
})

test('items that a user has blocked disappear from 大家都在买 when they sign in', async () => {
  const feeds = await openFeeds()
  feeds.chooseTab('everyoneBuy')
  await settled(feeds)
  const shownPids = () => feeds.goods?.list.items.map(({ pid }) => pid) ?? []
  const [pid = ''] = shownPids()
  await signInAs('13800001111')
  await userSearchBlockSetGoodsBlocked(true, { pid, pname: '', pimg: '', site_id: '', have_stock: 1, price_jp: '' })
  await signInAs('13800002222')
  await feeds.refresh()
  expect(shownPids()).toContain(pid)
  await signInAs('13800001111')
  await waitUntil(() => !shownPids().includes(pid))
})

test('the home tab reloads its cards after an hour away, not after a moment', async () => {
  const { cards } = new HomeTabState()
  await waitUntil(() => cards.hasLoaded && !cards.isLoading)
  const [contentBefore] = cards.cards
  vi.useFakeTimers({ toFake: ['Date'] })
  foreground.leave()()
  expect(cards.isLoading).toBe(false)
  const comeBack = foreground.leave()
  vi.advanceTimersByTime(3_600_000)
  comeBack()
  vi.useRealTimers()
  await waitUntil(() => !cards.isLoading)
  expect(cards.cards[0]).not.toBe(contentBefore)
})

test('the home tab starts with the stored cards, and keeps those that are unchanged', async () => {
  await visit()
  market.faults = [{ path: '/Page/index', kind: 'slow', milliseconds: 500, times: 1 }]
  const { cards } = new HomeTabState()
  await waitUntil(() => cards.hasLoaded)
  const { cards: first } = cards
  await waitUntil(() => !cards.isLoading)
  expect(cards.cards.length).toBeGreaterThan(first.length)
  for (const [index, card] of first.entries()) expect(cards.cards[index]).toBe(card)
})

test('after another user signs in, their cards are stored for the next start', async () => {
  await visit()
  userStore.storeUserId({ uid: 5 })
  await vi.waitFor(() => expect(preferences.read('kept_home')).toMatchObject({ reader: expect.stringMatching(/^5 /) }), 5000)
})

test('if the cards fail to load, the stored ones stay until the connection returns', async () => {
  const contentBefore = await visit()
  market.faults = [{ path: '/Page/index', kind: 'drop', times: 1 }]
  const { cards } = new HomeTabState()
  await waitUntil(() => cards.hasLoaded && !cards.isLoading)
  const stayed = cards.cards
  expect(stayed).toEqual(contentBefore)
  connection.markLost()
  connection.markReachable()
  expect(cards.isReloadDue).toBe(true)
  await cards.catchUp()
  expect(cards.cards).not.toBe(stayed)
  expect(cards.failure).toBe('')
})

test('if the back end refuses the cards, home shows why and opens no feeds', async () => {
  market.faults = [{ path: '/Page/index', kind: 'refuse', message: '系统繁忙', times: 1 }]
  const home = new HomeTabState()
  await waitUntil(() => home.cards.failure === '系统繁忙')
  expect(home.feeds).toBeUndefined()
  await home.refresh()
  await waitUntil(() => Boolean(home.feeds))
})

test('switching categories of posts ignores late responses and shows loaded posts at once', async () => {
  const feeds = await openFeeds()
  const all = titles(feeds)
  const { posts } = feeds.posts
  market.faults = [{ path: '/Post/search', kind: 'slow', milliseconds: 60, times: 1 }]
  posts.choose('文具')
  posts.choose('古董工艺')
  expect(titles(feeds)).toEqual([])
  await settled(feeds)
  expect(posts.list.items.map(({ ext_data }) => ext_data.categories)).toEqual(posts.list.items.map(() => ['古董工艺']))
  const antiques = titles(feeds)
  await delay(80)
  expect(titles(feeds)).toEqual(antiques)
  market.faults = [{ kind: 'drop' }]
  posts.choose('')
  expect(titles(feeds)).toEqual(all)
})

test('going back to a site shows its items at once, and reloads them', async () => {
  const feeds = await openFeeds()
  feeds.chooseTab('everyoneBuy')
  await settled(feeds)
  const { goods } = feeds
  const { value = '', list } = goods ?? {}
  const contentBefore = list?.items
  goods?.choose('13')
  await settled(feeds)
  goods?.choose(value)
  expect(goods?.list.items).toEqual(contentBefore)
  expect(goods?.list.isLoading).toBe(true)
  await settled(feeds)
})

test('a failed category of posts shows the error, and reloads when chosen again', async () => {
  const feeds = await openFeeds()
  const { posts } = feeds.posts
  market.faults = [{ path: '/Post/search', kind: 'drop', times: 1 }]
  posts.choose('文具')
  await settled(feeds)
  expect(posts.list).toMatchObject({ hasLoaded: false, failure: '网络请求失败' })
  posts.choose('')
  posts.choose('文具')
  await settled(feeds)
  expect(titles(feeds)).toContain('14K金尖的弹性')
})

test('a failed refresh of the feeds keeps the posts, and says why', async () => {
  const feeds = await openFeeds()
  const contentBefore = titles(feeds)
  market.faults = [{ path: '/Post/search', kind: 'drop' }]
  await expect(reloadOrFail(feeds.refresh)).rejects.toThrow('网络请求失败')
  expect(titles(feeds)).toEqual(contentBefore)
})

test('tapping the tab of a feed that failed loads it again', async () => {
  const feeds = await openFeeds()
  market.faults = [{ path: '/Page/getIndexRecommendListV1', kind: 'refuse', message: '系统繁忙', times: 1 }]
  feeds.chooseTab('everyoneBuy')
  await settled(feeds)
  expect(feeds.goods?.list).toMatchObject({ failure: '系统繁忙', items: [] })
  feeds.chooseTab('everyoneBuy')
  await settled(feeds)
  expect(feeds.goods?.list.items.length).toBeGreaterThan(0)
})

test('tapping 买家晒单 loads the categories of posts if they are missing', async () => {
  market.faults = [{ path: '/Post/getCategories', kind: 'refuse', message: '系统繁忙', times: 1 }]
  const feeds = await openFeeds()
  expect(feeds.posts.categories).toEqual([])
  feeds.chooseTab('buyerShow')
  await waitUntil(() => feeds.posts.categories.length > 0)
})

test('the recommended items load page by page, without those that the user blocked', async () => {
  const feeds = await openFeeds()
  feeds.chooseTab('everyoneBuy')
  await settled(feeds)
  const goods = () => feeds.goods?.list.items ?? []
  await feeds.goods?.list.loadMore()
  expect(goods()).toHaveLength(40)
  expect(new Set(goods().map(({ site_id }) => site_id))).toEqual(new Set(['2']))
  const [{ pid = '' } = {}, { org_seller_id = '' } = {}] = goods()
  appEvents.publish('blocked', { pid })
  appEvents.publish('blocked', { org_seller_id })
  await vi.waitFor(() => expect(goods().some((item) => item.pid === pid || item.org_seller_id === org_seller_id)).toBe(false))
  expect(goods().length).toBeGreaterThan(10)
})
