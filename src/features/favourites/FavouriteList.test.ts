import { beforeEach, expect, test, vi } from 'vitest'
import { userGetUserWalletInfo } from '~/api/account/account'
import { collectCancelCollect, type FavouriteGoods } from '~/api/lists/collect'
import { delay } from '~/device/clock'
import { applyRemoteConfig } from '~/stores/config/configFetch'
import { connection } from '~/stores/config/connection'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { siteConfig } from '~backend/catalogue/siteConfig'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { FavouriteList } from './FavouriteList'
import { Favourites } from './Favourites'
import { auctionKind, goodsKind, type Kind, shopKind } from './kinds'

vi.mock(import('~/ui/feedback/confirm'))

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  vi.mocked(showConfirmDialog).mockReset().mockResolvedValue(true)
  applyRemoteConfig(siteConfig)
  await signInAs('13800001111')
})

async function opened<Entry extends object>(kind: Kind<Entry>) {
  const favourites = new Favourites()
  const state = favourites.listOf(kind)
  await waitUntil(() => state.list.hasLoaded && state.filterOptions !== undefined)
  return state
}
const settled = (state: FavouriteList<never> | FavouriteList<FavouriteGoods>) => waitUntil(() => !state.list.isLoading)
const idsOf = <Entry extends object>({ list, kind }: FavouriteList<Entry>) => list.items.map(kind.idOf)
const countOnMine = async () => (await userGetUserWalletInfo({})).user_collect_count

test('批量删除 removes only the ticked favourites that are still in the list', async () => {
  const state = await opened(goodsKind)
  const countBefore = await countOnMine()
  await state.list.loadMore()
  const all = idsOf(state)
  state.ticks.tick([state.list.items[2], state.list.items[25]] as FavouriteGoods[], true)
  await state.remove()
  expect(vi.mocked(showConfirmDialog).mock.calls[0]?.[0].content).toBe('确定要删除选中的商品吗？')
  await state.list.loadMore()
  expect(idsOf(state).slice(0, 38)).toEqual(all.filter((_, index) => index !== 2 && index !== 25))
  expect([state.ticks.ticked, await countOnMine()]).toEqual([[], countBefore - 2])

  state.ticks.tick(state.list.items.slice(0, 3), true)
  state.filterBy('unavailable')
  await settled(state)
  await state.remove()
  expect([state.ticks.ticked, await countOnMine()]).toEqual([[], countBefore - 2])
})

test('a late response to an earlier filter or keyword is ignored', async () => {
  const state = await opened(goodsKind)
  market.faults = [{ path: '/Collect/getList', kind: 'slow', milliseconds: 60, times: 1 }]
  state.filterBy('price_asc')
  state.search('没有这种东西')
  await settled(state)
  await delay(90)
  expect([idsOf(state), state.isNarrowed]).toEqual([[], true])
  state.showAll()
  await settled(state)
  expect(state.list.items).toHaveLength(20)
})

test('removing a shop that another window has removed shows no error', async () => {
  const state = await opened(shopKind)
  const [shop] = state.list.items
  const id = shop ? shopKind.idOf(shop) : ''
  await collectCancelCollect({ type: 2, values: [id] })
  await state.remove(shop)
  expect(idsOf(state)).not.toContain(id)
  expect(takeToast()).toBeUndefined()
})

test('switching to another site or state opens its own list, without ticks', async () => {
  const shops = await opened(shopKind)
  shops.toggleChoosing()
  shops.ticks.tick([...shops.list.items], true)
  for (const { value } of shops.parts) {
    shops.choosePart(value)
    await waitUntil(() => !shops.list.isLoading)
    expect(new Set(shops.list.items.map(({ seller_info }) => seller_info?.site_id))).toEqual(new Set([value]))
  }
  expect([shops.isChoosing, shops.ticks.ticked]).toEqual([false, []])

  const auctions = await opened(auctionKind)
  auctions.filterBy('left_time_asc')
  auctions.toggleChoosing()
  auctions.choosePart('0')
  expect([auctions.filterOptions?.some(({ value }) => value === 'left_time_asc'), auctions.isChoosing]).toEqual([false, true])
  expect(auctions.isNarrowed).toBe(false)
  auctions.choosePart('1')
  await waitUntil(() => !auctions.list.isLoading)
  const ends = auctions.list.items.map(({ goods }) => goods?.others.auction?.auction_end_time ?? 0)
  expect(ends).toEqual([...ends].sort((a, b) => a - b))
})

test.each([
  ['if the request to remove a favourite is lost, it stays in the list', '/Collect/cancelCollect', 'drop', 1],
  ['if only the reload of the list fails, a removed favourite disappears', '/Collect/getList', 'drop', 0],
] as const)('%s', async (_, path, kind, stays) => {
  const state = await opened(goodsKind)
  const [first] = state.list.items
  market.faults = [{ path, kind, times: 2 }]
  await state.remove(first)
  expect(state.list.items.filter((entry) => goodsKind.idOf(entry) === first?.goods?.pid)).toHaveLength(stays)
  await state.list.catchUp()
  expect(state.list.request.isStale).toBe(!stays)
})

test('a list that opens before its filters have loaded marks the default one', async () => {
  const { filterOptions, shownFilter } = await opened(goodsKind)
  expect(filterOptions?.find(({ value }) => value === shownFilter)?.label).toBe('最近收藏')
})

test('if the filters are refused, there are none until the connection returns', async () => {
  market.faults = [{ path: '/Collect/getFilterOptions', kind: 'refuse', times: 1 }]
  const state = await opened(goodsKind)
  expect(state.filterOptions).toEqual([])
  connection.markUnanswered()
  connection.markReachable()
  await waitUntil(() => state.filterOptions?.length !== 0)
})

test("goods start with the default filter even if it isn't offered, auctions don't", async () => {
  const ways = { default: 'left_time_asc', name: '', options: [] }
  const filters: string[] = []
  const read = async ({ filter }: { filter: string }) => {
    filters.push(filter)
    return []
  }
  for (const kind of [goodsKind, auctionKind] as Kind<object>[]) {
    const { list } = new FavouriteList({ ...kind, read }, () => ways)
    await waitUntil(() => list.hasLoaded)
  }
  expect(filters).toEqual(['left_time_asc', ''])
})
