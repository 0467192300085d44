import { expect, test, vi } from 'vitest'
import { UserFacingError } from '~/device/UserFacingError'
import { reloadOrFail } from '~/stores/reloads'
import { showToastMessage } from '~/ui/feedback/feedback'
import { takeToast } from '~/ui/feedback/testing'
import { waitUntil } from '~backend/testing'
import { byPageNumber, PagedQuery } from './PagedQuery'

interface Order {
  id: number
  state?: string
}

/** A back end with so many orders, three on a page. Tests can change them, and go offline. */
function orderedList(count: number, online = true) {
  const server = {
    orders: Array.from({ length: count }, (_, id): Order => ({ id })),
    online,
    asked: [] as number[],
    /** Called between the back end's reading of a page and its response. */
    meanwhile: (_page: number) => {},
  }
  const list = new PagedQuery(
    byPageNumber(3, async (page) => {
      server.asked.push(page)
      const orders = server.orders.slice((page - 1) * 3, page * 3)
      server.meanwhile(page)
      if (!server.online) throw new UserFacingError('网络请求失败')
      return orders
    }),
    ({ id }) => `order ${id}`,
  )
  return { server, list, ids: () => list.items.map(({ id }) => id), settled: () => waitUntil(() => !list.isLoading) }
}

/** Opens a list with four pages, of which these items are on the screen. */
async function openList(from: number, to: number) {
  const opened = orderedList(14)
  const { list, server, settled } = opened
  await settled()
  for (let page = 2; page <= 4; page++) await list.loadMore()
  list.setVisibleRange(from, to)
  server.asked = []
  return opened
}

const upTo = (count: number, from = 0) => Array.from({ length: count - from }, (_, index) => from + index)

test("a list loads page after page until one isn't full", async () => {
  const { list, server, ids, settled } = orderedList(7)
  await settled()
  await list.loadMore()
  await Promise.all([list.loadMore(), list.loadMore()])
  await list.loadMore()
  expect(server.asked).toEqual([1, 2, 3])
  expect(ids()).toEqual(upTo(7))
  expect(list.hasMore).toBe(false)
})

test('a list shows repeated items once, but all items without an id', async () => {
  const items = ['a', '', 'a', ''].map((pid) => ({ pid }))
  const list = new PagedQuery(
    byPageNumber(2, async (page) => items.slice(page * 2 - 2, page * 2)),
    ({ pid }) => pid,
  )
  await waitUntil(() => !list.isLoading)
  await list.loadMore()
  expect(list.items.map(({ pid }) => pid)).toEqual(['a', '', ''])
})

test.each([
  { newCount: 0, asked: [1, 2, 1, 2, 3] },
  { newCount: 2, asked: [1, 2, 1, 2, 3, 2, 1, 2, 3] },
])('a list shows items without ids once each, even after $newCount new ones', async ({ newCount, asked }) => {
  const server = { words: [...'abcccdefg'], asked: [] as number[] }
  const read = async (page: number) => {
    server.asked.push(page)
    return server.words.slice((page - 1) * 3, page * 3).map((word) => ({ word }))
  }
  const list = new PagedQuery(byPageNumber(3, read))
  await waitUntil(() => !list.isLoading)
  await list.loadMore()
  server.words.unshift(...'xy'.slice(0, newCount))
  await list.loadMore()
  expect(list.items.map(({ word }) => word)).toEqual(server.words.slice(0, 9))
  expect(server.asked).toEqual(asked)
})

test('a list ignores a late response to an earlier request', async () => {
  const responses: ((item: string) => void)[] = []
  const list = new PagedQuery<string>(() => new Promise((resolve) => responses.push((item) => resolve({ items: [item] }))))
  const newest = list.refresh()
  responses[1]?.('new')
  responses[0]?.('old')
  await newest
  expect(list.items).toEqual(['new'])
})

test('a list keeps its items if a page fails, and can retry it', async () => {
  const { list, server, ids, settled } = orderedList(5, false)
  await settled()
  expect([list.failure, list.hasLoaded]).toEqual(['网络请求失败', false])
  server.online = true
  await list.loadMore()
  server.online = false
  await list.loadMore()
  expect([list.failure, ...ids()]).toEqual(['网络请求失败', 0, 1, 2])
  server.online = true
  await list.loadMore()
  expect([list.failure, ...ids()]).toEqual(['', 0, 1, 2, 3, 4])
})

test('only a reload by the user reports its failure, and the list stays usable', async () => {
  const { list, server, ids, settled } = orderedList(5)
  await settled()
  server.online = false
  showToastMessage('退款成功')
  await list.refresh()
  await list.catchUp()
  expect([takeToast(), list.request.isStale]).toEqual(['退款成功', true])
  await expect(reloadOrFail(list.refresh)).rejects.toThrow('网络请求失败')
  expect([list.failure, ...ids()]).toEqual(['', 0, 1, 2])
  server.online = true
  while (list.hasMore) await list.loadMore()
  expect([list.request.isStale, ...ids()]).toEqual([false, 0, 1, 2, 3, 4])
})

const newItems = (count: number) => upTo(count).map((index) => ({ id: 100 + index }))
const without = (orders: Order[], ...gone: number[]) => orders.filter(({ id }) => !gone.includes(id))

test.each<[string, [number, number], (orders: Order[]) => Order[], number[], number[]]>([
  ['nothing has changed', [4, 6], (orders) => orders, [2], upTo(6)],
  ['a visible item has gone', [4, 6], (orders) => without(orders, 4), [2], [0, 1, 2, 3, 5, 6]],
  ['an earlier item has gone', [7, 9], (orders) => without(orders, 1), [3], [0, 1, 2, 3, 4, 5, 7, 8, 9]],
  [
    'a visible item has moved to the top',
    [7, 9],
    (orders) => [{ id: 7 }, ...without(orders, 7)],
    [3, 4],
    [0, 1, 2, 3, 4, 5, 6, 8, 9, 10, 11],
  ],
  ['a new item is on top, near the visible ones', [0, 3], (orders) => [...newItems(1), ...orders], [1], [100, 0, 1]],
  ['a new item is on top, far from the visible ones', [7, 9], (orders) => [...newItems(1), ...orders], [3, 4], upTo(11)],
  ['a page of new items is on top', [7, 9], (orders) => [...newItems(3), ...orders], [3, 4], upTo(9)],
  ['two pages of new items are on top', [7, 9], (orders) => [...newItems(6), ...orders], [3, 4, 5], upTo(9)],
  ['the list has become short', [10, 12], (orders) => orders.slice(0, 2), [4, 3, 2, 1], [0, 1]],
  ['the list has become empty', [10, 12], () => [], [4, 3, 2, 1], []],
])('a list reloads its visible items first, and the rest when near: %s', async (_, near, change, requestedPages, expectedIds) => {
  const { list, server, ids, settled } = await openList(...near)
  server.orders = change(server.orders).map((order) => ({ ...order, state: 'now' }))
  await list.catchUp()
  expect([server.asked, ids()]).toEqual([requestedPages, expectedIds])
  expect(list.items.slice(...near).every(({ state }) => state === 'now')).toBe(true)

  list.setVisibleRange(0, 3)
  await settled()
  while (list.hasMore) await list.loadMore()
  expect(list.items).toEqual(server.orders)
})

test('a list finds its next items after many new ones have moved it down', async () => {
  const { list, server, ids } = await openList(9, 12)
  server.orders = [...newItems(9), ...server.orders]
  await list.loadMore()
  expect([ids(), list.hasMore]).toEqual([upTo(14), false])
})

test('an outdated list stays outdated after its next page, until it catches up', async () => {
  const { list, server, ids } = await openList(9, 12)
  list.request.invalidate()
  server.online = false
  await list.loadMore()
  expect([list.failure, list.request.isStale]).toEqual(['网络请求失败', true])
  server.online = true
  await list.loadMore()
  expect([ids(), list.request.isStale]).toEqual([upTo(14), true])
  await list.catchUp()
  expect(list.request.isStale).toBe(false)
})

test('removing items from several pages of a list leaves no gap', async () => {
  const { list, server, ids } = await openList(7, 9)
  const isGone = ({ id }: Order) => [0, 1, 2, 4, 7].includes(id)
  server.orders = server.orders.filter((order) => !isGone(order))
  list.remove(isGone)
  expect(ids()).toEqual([3, 5, 6, 8, 9, 10, 11])
  await list.catchUp()
  expect(ids()).toEqual([3, 5, 6, 8, 9, 10, 11, 12, 13])
})

test('a list that fails to catch up keeps its items, and can load more', async () => {
  const { list, server, ids } = await openList(7, 9)
  server.orders = [...newItems(2), ...server.orders]
  server.meanwhile = (page) => {
    server.online = page < 4
  }
  await list.catchUp()
  expect([server.asked, list.request.isStale, ids()]).toEqual([[3, 4], true, upTo(12)])

  server.orders = without(server.orders, 100, 101, 3, 5, 8)
  server.meanwhile = () => {}
  server.online = true
  await list.loadMore()
  expect([list.request.isStale, ids()]).toEqual([false, [...upTo(6), 9, 10, 11, 12, 13]])
})

test.each<[string, (list: PagedQuery<Order>) => unknown, number[]]>([
  ['removes an item', (list) => list.remove(({ id }) => id === 7), [0, 1, 2, 3, 4, 5, 6, 8]],
  ['scrolls up', (list) => list.setVisibleRange(0, 3), [0, 1, 2]],
  ['scrolls down', (list) => list.setVisibleRange(7, 12), upTo(12)],
  ['refreshes it', (list) => list.refresh(), [0, 1, 2]],
])('a list can catch up although the user meanwhile %s', async (_, act, expectedIds) => {
  const { list, server, ids, settled } = await openList(7, 9)
  server.orders = server.orders.map((order) => ({ ...order, state: 'now' }))
  server.meanwhile = () => {
    server.meanwhile = () => {}
    act(list)
  }
  await list.catchUp()
  await settled()
  expect(ids()).toEqual(expectedIds)
  expect(list.items.at(-1)?.state).toBe('now')
})

test.each([
  ['sends two empty pages in a row', ['a', '', 'b', '', '', 'c'], 5],
  ['repeats its last page', ['a', 'b', 'b', 'b', 'b', 'b'], 4],
  ['starts again after its last page', ['a', 'b', 'a', 'b', 'a', 'b', 'a'], 7],
])('a list ends if the back end %s', async (_, pages, requestedPages) => {
  const read = vi.fn(async (page = 0) => ({ items: pages[page] ? [pages[page]] : [], next: page + 1 }))
  const list = new PagedQuery<string>(read)
  await waitUntil(() => !list.isLoading)
  while (list.hasMore) await list.loadMore()
  expect([read.mock.calls.length, ...list.items]).toEqual([requestedPages, 'a', 'b'])
})
