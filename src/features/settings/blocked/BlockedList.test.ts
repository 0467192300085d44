import { beforeEach, expect, test, vi } from 'vitest'
import { get, type NoParams } from '~/api/client/request'
import { userSearchBlockSetGoodsBlocked, userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import { layers } from '~/navigation/layers'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { BlockedList } from './BlockedList'
import type { BlockedEntry, BlockedKind } from './kinds'

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001110')
})

async function opened(kind: BlockedKind) {
  const state = new BlockedList(kind)
  await waitUntil(() => state.list.hasLoaded)
  return state
}

async function unblockFirst(state: BlockedList) {
  const work = state.unblock(state.list.items[0] as BlockedEntry)
  await vi.waitFor(() => expect(layers.top).toBeDefined())
  layers.top?.close(true)
  await work
}

const block = (pid: string) =>
  userSearchBlockSetGoodsBlocked(true, { pid, pname: pid, pimg: '', site_id: '3', have_stock: 1, price_jp: '1,200' })

test('unblocking an item removes it without skipping others on later pages', async () => {
  for (let number = 1; number <= 25; number++) await block(`m${number}`)
  const state = await opened('goods')
  expect(state.list.items.map((_, index) => state.isFirstOfDay(index)).filter(Boolean)).toHaveLength(1)
  await unblockFirst(state)
  await state.list.loadMore()
  expect(state.list.items.map(({ id }) => id)).toEqual(Array.from({ length: 24 }, (_, index) => `m${24 - index}`))
  expect((await opened('goods')).list.items[0]?.id).toBe('m24')
})

test('searches leave out blocked items until they are unblocked', async () => {
  const search = get<NoParams, { list: { pid: string }[] }>('/Search/getGoodsList', (json) => json as never)
  const firstFound = async () => (await search({})).list[0]?.pid ?? ''
  const pid = await firstFound()
  await block(pid)
  expect(await firstFound()).not.toBe(pid)
  await unblockFirst(await opened('goods'))
  expect(await firstFound()).toBe(pid)
})

test('a seller stays blocked if the back end refuses to unblock them', async () => {
  await userSearchBlockSetSellerBlocked(true, { org_seller_id: 's1', site_id: '3', name: '猫町商店', avatar: '' })
  const state = await opened('sellers')
  market.faults = [{ path: '/UserSearchBlock/unblockSeller', kind: 'refuse', message: '请稍后再试', times: 1 }]
  await unblockFirst(state)
  expect(takeToast()).toBe('请稍后再试')
  expect(state.list.items).toHaveLength(1)
  await unblockFirst(state)
  expect((await opened('sellers')).list.isEmpty).toBe(true)
})
