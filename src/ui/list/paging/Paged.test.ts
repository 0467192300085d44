import { expect, test, vi } from 'vitest'
import { SaidError } from '~/device/SaidError'
import { feedback, showToastMessage } from '~/ui/feedback/feedback'
import { reloadAsked } from '~/ui/state/reloads'
import { when } from '~backend/testing'
import { numbered, Paged } from './Paged'

interface Order {
  id: number
  state?: string
}

/** A back end with so many orders, three a page, that can be changed and cut off. */
function orderedList(count: number) {
  const server = { orders: Array.from({ length: count }, (_, id): Order => ({ id })), online: true, asked: [] as number[] }
  const list = new Paged(
    numbered(3, async (page) => {
      server.asked.push(page)
      if (!server.online) throw new SaidError('网络请求失败')
      return server.orders.slice((page - 1) * 3, page * 3)
    }),
    ({ id }) => id,
  )
  return { server, list, ids: () => list.items.map(({ id }) => id), settled: () => when(() => !list.isLoading) }
}

test('reads page after page until one is not full', async () => {
  const { list, server, ids, settled } = orderedList(7)
  await settled()
  await list.more()
  await Promise.all([list.more(), list.more()])
  await list.more()
  expect(server.asked).toEqual([1, 2, 3])
  expect(ids()).toEqual([0, 1, 2, 3, 4, 5, 6])
  expect(list.hasMore).toBe(false)
})

test('a late answer of an older load is dropped', async () => {
  const answers: ((item: string) => void)[] = []
  const list = new Paged<string>(() => new Promise((resolve) => answers.push((item) => resolve({ items: [item] }))))
  const newest = list.restart()
  answers[1]?.('new')
  answers[0]?.('old')
  await newest
  expect(list.items).toEqual(['new'])
})

test('a next page that fails keeps what is there and can be asked for again', async () => {
  const { list, server, ids, settled } = orderedList(5)
  await settled()
  server.online = false
  await list.more()
  expect([list.failure, ...ids()]).toEqual(['网络请求失败', 0, 1, 2])
  server.online = true
  await list.more()
  expect([list.failure, ...ids()]).toEqual(['', 0, 1, 2, 3, 4])
})

test('a list that could not start anew still begins with its first page', async () => {
  const { list, server, ids, settled } = orderedList(5)
  await settled()
  server.online = false
  await list.restart()
  server.online = true
  await list.more()
  expect(ids()).toEqual([0, 1, 2])
})

test('who asks for a list anew hears that it failed, nobody else does, and the list goes on from where it was', async () => {
  const { list, server, ids, settled } = orderedList(5)
  await settled()
  server.online = false
  showToastMessage('退款成功')
  await list.refresh()
  await list.catchUp()
  expect([feedback.toast?.text, list.isBehind]).toEqual(['退款成功', true])
  await expect(reloadAsked(list.refresh)).rejects.toThrow('网络请求失败')
  expect([list.failure, ...ids()]).toEqual(['', 0, 1, 2])
  server.online = true
  await list.more()
  expect(ids()).toEqual([0, 1, 2, 3, 4])
})

test('reloads only the page that holds a changed item, and keeps the others', async () => {
  const { list, server, ids, settled } = orderedList(9)
  await settled()
  await list.more()
  await list.more()
  server.asked = []
  server.orders[4] = { id: 4, state: 'paid' }
  await list.reloadAround(({ id }) => id === 4)
  expect(list.items[4]).toEqual({ id: 4, state: 'paid' })
  expect(server.asked).toEqual([2])
  expect(ids()).toHaveLength(9)
})

/** Three pages are open, of which somebody sees the first two items. */
async function openList(count: number) {
  const opened = orderedList(count)
  await opened.settled()
  await opened.list.more()
  await opened.list.more()
  opened.list.seeNear(0, 2)
  opened.server.asked = []
  return opened
}

test('what has gone takes one question, and nothing that has moved up is lost', async () => {
  const { list, server, ids } = await openList(12)
  server.orders.splice(4, 1)
  await list.reloadAround(({ id }) => id === 4)
  expect([server.asked, ids()]).toEqual([[2], [0, 1, 2, 3, 5, 6, 7, 8]])
  server.orders = server.orders.filter(({ id }) => id !== 1 && id !== 7)
  await list.drop(({ id }) => id === 1 || id === 7)
  expect([server.asked, ids()]).toEqual([
    [2, 1],
    [0, 2, 3, 5, 6, 8],
  ])
  while (list.hasMore) await list.more()
  expect(ids()).toEqual([0, 2, 3, 5, 6, 8, 9, 10, 11])
})

test('an old last page that cannot be read says so, and waits to be asked for again', async () => {
  const { list, server, ids } = await openList(12)
  server.orders.splice(0, 1)
  await list.drop(({ id }) => id === 0)
  server.online = false
  await list.more()
  expect(list.failure).toBe('网络请求失败')
  server.online = true
  while (list.hasMore) await list.more()
  expect([list.failure, ...ids()]).toEqual(['', 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11])
})

test('more that has gone than a page holds leaves no gap', async () => {
  const { list, server, ids } = await openList(20)
  server.orders.splice(1, 5)
  await list.drop(({ id }) => id > 0 && id < 6)
  while (list.hasMore) await list.more()
  expect(ids()).toEqual(server.orders.map(({ id }) => id))
})

test('what may have changed is read again near the screen, and the rest once it comes near', async () => {
  const { list, server, ids, settled } = await openList(12)
  server.orders.unshift({ id: 20 })
  server.orders[8] = { id: 7, state: 'paid' }
  await list.catchUp()
  expect([server.asked, ids()]).toEqual([[1], [20, 0, 1, 2, 3, 4, 5, 6, 7, 8]])
  list.seeNear(7, 10)
  await settled()
  expect(list.items.find(({ id }) => id === 7)).toEqual({ id: 7, state: 'paid' })
  expect(server.asked).not.toContain(2)
  while (list.hasMore) await list.more()
  expect(ids()).toEqual(server.orders.map(({ id }) => id))
})

test('what has moved up shows where it is now once one looks there', async () => {
  const { list, server, ids, settled } = await openList(12)
  server.orders.unshift(...server.orders.splice(6, 1))
  await list.reloadAround(({ id }) => id === 6)
  list.seeNear(0, 3)
  await settled()
  expect(ids()).toEqual([6, 0, 1, 2, 3, 4, 5, 7, 8])
})

test.each([
  ['two empty pages in a row end a list, a single one does not', ['a', '', 'b', '', '', 'c'], 5],
  ['a further page that brings what is there already ends the list', ['a', 'b', 'a', 'c'], 3],
])('%s', async (_, pages, asked) => {
  const read = vi.fn(async (page = 0) => ({ items: pages[page] ? [pages[page]] : [], next: page + 1 }))
  const list = new Paged<string>(read)
  await when(() => !list.isLoading)
  for (let turn = 0; turn < 6; turn++) await list.more()
  expect([read.mock.calls.length, list.hasMore, ...list.items]).toEqual([asked, false, 'a', 'b'])
})

test('what has left a list of one page costs one question', async () => {
  const { list, server, ids, settled } = orderedList(2)
  await settled()
  server.orders = server.orders.filter(({ id }) => id !== 0)
  await list.reloadAround(({ id }) => id === 0)
  expect(ids()).toEqual([1])
  expect(server.asked).toEqual([1, 1])
})

test('an item removed while a page is on its way stays away, and moved pages bring none twice', async () => {
  const { list, server, ids, settled } = orderedList(6)
  await settled()
  server.orders.unshift({ id: 9 })
  const more = list.more()
  list.remove(({ id }) => id === 0)
  await more
  expect(ids()).toEqual([1, 2, 3, 4])
  const refresh = list.refresh()
  list.remove(({ id }) => id === 9)
  await refresh
  expect(ids()).toEqual([0, 1])
})

test('a cursor that does not move on ends the list', async () => {
  const list = new Paged(async (cursor = '') => ({ items: [cursor], next: 'same' }))
  await when(() => !list.isLoading)
  await list.more()
  expect(list.hasMore).toBe(false)
})
