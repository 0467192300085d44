import { beforeEach, expect, test, vi } from 'vitest'
import { orderCancelOrder, orderUndoCombineOrder, orderUserRefundOrder } from '~/api/orders/operations'
import { delay } from '~/device/clock'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import type { OrderListTab } from '../openers'
import { priorityQuota } from '../priority/priorityQuota'
import { OrderList } from './OrderList'

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001111')
})

const settled = (orders: OrderList) => waitUntil(() => orders.currentList.hasLoaded && !orders.currentList.isLoading)

async function opened(tab?: OrderListTab) {
  const orders = new OrderList(tab)
  await settled(orders)
  return orders
}

const numbers = (orders: OrderList) => orders.currentList.items.map(({ order_sn }) => order_sn)

test('changing the tab searches for unsent text and resets the sorting', async () => {
  const orders = await opened('inHouse')
  const last = orders.currentList.items.at(-1)
  orders.sortBy('created_asc')
  await settled(orders)
  expect(orders.sort).toBe('created_asc')
  orders.chooseTab('inHouse')
  await settled(orders)
  expect(orders.sort).toBe('created_desc')
  orders.input.setText(last?.order_sn ?? '')
  orders.chooseTab('all')
  await settled(orders)
  expect([numbers(orders), orders.sort]).toEqual([[last?.order_sn], 'created_desc'])
})

test('a chosen sorting is marked at once, even if the list fails to load', async () => {
  const orders = await opened()
  const options = orders.sorting?.options
  market.faults = [{ path: '/Order/getListV1', kind: 'refuse' }]
  orders.sortBy('created_asc')
  expect([orders.sort, orders.sorting?.options]).toEqual(['created_asc', options])
  await waitUntil(() => orders.currentList.failure !== '')
  expect([orders.sort, orders.sorting?.options]).toEqual(['created_asc', options])
})

test("reloading the order list also retries the member's level", async () => {
  await signInAs('13800002222')
  market.faults = [{ path: '/UserVip/getUserPrivilege', kind: 'refuse', times: 1 }]
  const orders = await opened()
  await waitUntil(() => !priorityQuota.isLoading)
  expect(priorityQuota.value).toBeUndefined()
  await orders.currentList.refresh()
  await waitUntil(() => priorityQuota.value !== undefined)
})

test('orders sorted by their last change show the time of that change', async () => {
  const orders = await opened('all')
  orders.sortBy('changed_desc')
  await settled(orders)
  const times = orders.currentList.items.map(({ sort_time }) => sort_time)
  expect(times).toEqual([...times].sort().reverse())
  expect(times).not.toEqual(orders.currentList.items.map(({ created_at }) => created_at))
})

test('an empty search can be widened to all tabs, then to all orders', async () => {
  const orders = await opened('paid')
  const [looked] = numbers(orders)
  orders.chooseTab('inHouse')
  orders.input.setText(looked ?? '')
  orders.search(looked ?? '')
  await settled(orders)
  expect(numbers(orders)).toEqual([])
  orders.searchMore()
  await settled(orders)
  expect([orders.tab, numbers(orders)]).toEqual(['all', [looked]])
  orders.searchMore()
  await settled(orders)
  expect([orders.input.text, numbers(orders).length]).toEqual(['', 10])
})

test("a late response to an earlier search doesn't replace newer results", async () => {
  const orders = await opened()
  market.faults = [{ path: '/Order/getListV1', kind: 'slow', milliseconds: 100, times: 1 }]
  orders.search('什么也没有')
  orders.search('')
  await settled(orders)
  await delay(200)
  expect(numbers(orders).length).toBeGreaterThan(1)
})

test('a tab that failed to load offline loads when the user returns', async () => {
  const orders = await opened('inHouse')
  market.faults = [{ path: '/Order/getListV1', kind: 'drop' }]
  orders.chooseTab('paid')
  await waitUntil(() => orders.currentList.failure !== '')
  market.faults = []
  orders.chooseTab('inHouse')
  orders.chooseTab('paid')
  await settled(orders)
  expect(numbers(orders).length).toBeGreaterThan(0)
})

test('a refunded order moves from its tab to 已退款', async () => {
  const orders = await opened('paid')
  const order = orders.currentList.items.find(({ user_can_refund }) => user_can_refund)
  const { order_sn } = order ?? { order_sn: '' }
  orders.chooseTab('refunded')
  await settled(orders)
  expect(numbers(orders)).not.toContain(order_sn)
  orders.chooseTab('paid')
  await orderUserRefundOrder({ order_sn })
  await orders.currentList.catchUp()
  expect(numbers(orders)).not.toContain(order_sn)
  orders.chooseTab('refunded')
  await settled(orders)
  expect(numbers(orders)).toContain(order_sn)
})

test('a changed order updates within its list, which keeps all loaded orders', async () => {
  const orders = await opened()
  await orders.currentList.loadMore()
  await orders.currentList.loadMore()
  const [unpaid] = orders.currentList.items
  const numbersBefore = numbers(orders)
  await orderCancelOrder({ order_sn: unpaid?.order_sn ?? '' })
  await orders.currentList.catchUp()
  expect(numbers(orders)).toEqual(numbersBefore)
  expect(orders.currentList.items[0]?.status_desc).toBe('已取消')
})

test('undoing a merge shows the single orders, even in a long list', async () => {
  const orders = await opened()
  while (orders.currentList.hasMore) await orders.currentList.loadMore()
  const merged = orders.currentList.items.find(({ can_undo_combine }) => can_undo_combine)
  const { order_sn } = merged ?? { order_sn: '' }
  await orderUndoCombineOrder({ order_sn })
  await orders.currentList.catchUp()

  const now = await opened()
  while (now.currentList.hasMore) await now.currentList.loadMore()
  expect(numbers(now)).not.toContain(order_sn)
  expect(numbers(orders)).toEqual(numbers(now))
})

test('the order list takes its sortings from the first page, which may have none', async () => {
  const options = [{ key: 'created_asc', label: '下单时间最早' }]
  const list = Array.from({ length: 10 }, (_, index) => ({ order_sn: `D${index}` }))
  const urls: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    urls.push(url)
    const isFirst = /[?&]page=1(&|$)/.test(url)
    return Response.json({ code: 0, data: { list, ...(isFirst && { sort_meta: { default: 'created_asc', options } }) } })
  })
  const orders = await opened()
  await orders.currentList.loadMore()
  expect([urls.at(-1)?.includes('sort_by=created_asc'), orders.sorting?.options]).toEqual([true, options])
  expect(urls.some((url) => url.includes('keywords='))).toBe(false)
  await orders.currentList.refresh()
  expect(urls.at(-1)).toMatch(/[?&]page=1&.*sort_by=created_asc/)
  orders.search('')
  await settled(orders)
  expect(urls.at(-1)).toMatch(/[?&]keywords=(&|$)/)

  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { list } }))
  expect((await opened()).sorting?.options).toEqual([])
})
