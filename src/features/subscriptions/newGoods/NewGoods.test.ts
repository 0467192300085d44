import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { userSearchBlockSetGoodsBlocked } from '~/api/lists/searchBlocks'
import {
  newGoodsSubscribeGetSubscribeList,
  newGoodsSubscribeStop,
  type SubscribedGoods,
  subscriptionStatus,
} from '~/api/lists/subscriptions'
import { delay } from '~/device/clock'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { signIn } from '~/features/signin/signIn'
import type { Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { groupByDay, NewGoods } from './NewGoods'

vi.mock('~/features/goods/openers', () => ({ openGoodsDetailPage: vi.fn() }))

const found = (id: string, distribute_at: string) => ({ id, distribute_at }) as SubscribedGoods
const list = [found('1', '2024-05-01 10:00:00'), found('2', '2024-04-30 09:00:00'), found('3', '2024-05-01 12:00:00')]

test.each([
  ['distribute_at', ['2024-05-01: 1 3', '2024-04-30: 2']],
  ['create_at', ['2024-05-01: 1 3', '2024-04-30: 2']],
  ['price_jp', [': 1 2 3']],
  [undefined, [': 1 2 3']],
] as const)('new goods sorted by %s are grouped as %j', (sort, expected) => {
  const days = groupByDay(list, sort)
  expect(days.map(({ day, goods }) => `${day}: ${goods.map(({ id }) => id).join(' ')}`)).toEqual(expected)
  expect(groupByDay([], sort)).toEqual([])
})

let market: Market
let newGoods: NewGoods
beforeEach(async () => {
  market = startMockBackEnd()
  await signIn('13800001111', '8888')
  newGoods = new NewGoods()
  await waitUntil(() => Boolean(newGoods.unseen.days.value && newGoods.seen.days.value && newGoods.subscriptions.value))
})
const ids = ({ days }: NewGoods['unseen']) => days.value?.flatMap(({ goods }) => goods.map(({ id }) => id)) ?? []

test('opening all new goods moves them to 已查看商品, and leaves no empty days', async () => {
  newGoods.unseen.sortBy('distribute_at')
  const idsBefore = ids(newGoods.unseen)
  for (const { goods } of newGoods.unseen.days.value ?? []) for (const one of goods) newGoods.unseen.open(one)
  expect(openGoodsDetailPage).toHaveBeenCalledTimes(idsBefore.length)
  await waitUntil(() => newGoods.unseen.days.value?.length === 0)
  newGoods.chooseTab('seen')
  await waitUntil(() => idsBefore.every((id) => ids(newGoods.seen).includes(id)))
})

test('if marking an opened item as seen fails, it stays among the new ones', async () => {
  const idsBefore = ids(newGoods.unseen)
  const [first = found('', '')] = newGoods.unseen.days.value?.[0]?.goods ?? []
  market.faults = [{ path: '/NewGoodsSubscribe/markAsRead', kind: 'refuse', times: 1 }]
  newGoods.unseen.open(first)
  await waitUntil(() => !market.faults.length)
  await delay(50)
  expect(ids(newGoods.unseen)).toEqual(idsBefore)
})

test("a late response doesn't bring back an item that was opened meanwhile", async () => {
  const [first = found('', '')] = newGoods.unseen.days.value?.[0]?.goods ?? []
  const hasFirst = () => ids(newGoods.unseen).includes(first.id)
  const send = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const response = await send(url, init)
    if (url.includes('getSubscribeDetail')) await waitUntil(() => !hasFirst())
    return response
  })
  const request = newGoods.unseen.days.refresh()
  newGoods.unseen.open(first)
  await request
  expect(hasFirst()).toBe(false)
})

test('if sorting new goods fails, the sort bar shows the previous order', async () => {
  await newGoods.unseen.sortBy('price_jp')
  await newGoods.unseen.sortBy('price_jp')
  market.faults = [{ path: '/NewGoodsSubscribe/getSubscribeDetail', kind: 'drop' }]
  await Promise.all([newGoods.unseen.sortBy('create_at'), newGoods.unseen.sortBy('distribute_at')])
  expect([newGoods.unseen.sort, newGoods.unseen.isDown]).toEqual(['price_jp', true])
})

test('items that are blocked elsewhere disappear from the new goods', async () => {
  const [first] = newGoods.unseen.days.value?.[0]?.goods ?? []
  const { pid = '', site_id = '' } = first ?? {}
  await userSearchBlockSetGoodsBlocked(true, { pid, site_id, pname: '', pimg: '', have_stock: 1, price_jp: '' })
  await waitUntil(() => !ids(newGoods.unseen).includes(first?.id ?? ''))
  newGoods.dispose()
})

test('the list of subscriptions reloads when one of them changes', async () => {
  const [{ id } = { id: '' }] = await newGoodsSubscribeGetSubscribeList({})
  await newGoodsSubscribeStop({ subscribe_id: id })
  await waitUntil(() => Boolean(newGoods.quota.value))
  newGoods.quota.value = undefined
  appEvents.publish('subscribeDetailList', [id])
  await waitUntil(
    () =>
      newGoods.subscriptions.value?.find((one) => one.id === id)?.status === subscriptionStatus.stopped &&
      Boolean(newGoods.quota.value),
  )
  newGoods.dispose()
})
