import { autorun } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { foreground } from '~/device/foreground'
import { preferences } from '~/device/preferences'
import { appParts } from '~/navigation/appParts'
import { openLoginPage } from '~/navigation/signInGuard'
import { connection } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import { auctionRound } from '~backend/catalogue/auctions'
import { sampleNamed } from '~backend/catalogue/detail/samples/index'
import { variantsOf } from '~backend/catalogue/generators/variants'
import { goods as onSale } from '~backend/catalogue/goods'
import type { Market } from '~backend/market'
import type { Auction } from '~backend/people/lists/choosePastGoods'
import { changeResponsesOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { GoodsDetailPageState } from './GoodsDetailPageState'
import type { GoodsDetailArgs } from './GoodsLoading'

vi.mock(import('~/navigation/signInGuard'), async (original) => ({ ...(await original()), openLoginPage: vi.fn() }))

let market: Market
beforeEach(() => {
  vi.mocked(openLoginPage).mockReset()
  preferences.clear()
  userStore.logOutLocally()
  market = startMockBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
})

const leave = vi.fn()

async function opened(args: GoodsDetailArgs) {
  leave.mockReset()
  const page = new GoodsDetailPageState(args, leave)
  await vi.waitUntil(() => !page.loading.isLoading || leave.mock.calls.length > 0)
  return page
}

const signIn = async () => signInAs('13800001111')

const plain = (siteId: string) => onSale.find((item) => item.siteId === siteId && item.stock > 0) as (typeof onSale)[number]

test.each([
  ['原站繁忙', 'goodsBusy', '对方服务器正忙，请稍后再来看看'],
  ['含敏感信息，可申请', 'shield', '含敏感信息'],
  ['含敏感信息', 'shield18', '因平台规定，此商品不予展示'],
  ['不代购的商品', 'unSupport', '该商品是乳制品，暂不支持购买'],
] as const)('the sample item %s is unavailable for the reason %s', async (name, reason, message) => {
  const { pid } = sampleNamed(name)
  const { loading } = await opened({ pid })
  expect(loading.unavailable).toMatchObject({ reason, message, pid })
  expect(loading.goods).toBeUndefined()
})

test('a refusal without a message leaves the text to its reason', async () => {
  const { pid } = plain('4')
  market.faults = [{ path: '/Goods/detail', kind: 'refuse', code: 3010, message: '' }]
  const { loading } = await opened({ pid })
  expect(loading.unavailable).toMatchObject({ reason: 'unSupport', message: '' })
})

test('an item that others sell now opens their offer, unless the link forbids it', async () => {
  const open = vi.fn(async () => true)
  appParts.openLink = open
  const { pid } = sampleNamed('转到其他卖家')
  await opened({ pid })
  expect(leave).toHaveBeenCalledOnce()
  expect(open).toHaveBeenCalledWith(
    expect.stringContaining('goods_detail'),
    expect.objectContaining({ extra: { can_another: 0 } }),
  )
  const { loading } = await opened({ pid, canSwitchGoods: false })
  expect([loading.unavailable?.reason, leave.mock.calls.length]).toEqual(['goodsBusy', 0])
})

test('stored data appears before a slow site responds, and never replaces its response', async () => {
  const { pid } = sampleNamed('原站价格待确认')
  const page = await opened({ pid, site_id: '2' })
  await waitUntil(() => !page.goods?.others?.fetch_one_more)
  market.faults = [{ path: '/Goods/detail', kind: 'slow', milliseconds: 60, times: 1 }]
  const again = await opened({ pid, site_id: '2' })
  await delay(120)
  expect(again.goods?.others?.fetch_one_more).toBe(false)
})

test('if a slow site fails, the stored data stays and can be reloaded', async () => {
  const { pid } = sampleNamed('原站价格待确认')
  market.faults = [{ path: '/Goods/detail', kind: 'drop', times: 1 }]
  const page = await opened({ pid, site_id: '2' })
  await waitUntil(() => page.loading.hasGivenUp && page.moreGoods.related !== undefined)
  expect([page.goods?.pid, page.goods?.others?.fetch_one_more, page.loading.unavailable]).toEqual([pid, true, undefined])
  await page.loading.retry()
  await waitUntil(() => !page.goods?.others?.fetch_one_more)
  expect(page.loading.hasGivenUp).toBe(false)
})

test.each([
  [3001, true],
  [3110, true],
  [3117, true],
  [3010, false],
])('after the site refuses with %s, the stored data stays on the page: %s', async (code, stays) => {
  const reach = fetch
  vi.stubGlobal('fetch', async (input: string, init?: RequestInit) =>
    input.includes('fetch_one_more=1')
      ? Response.json({ code, msg: '原站不再出售', data: { action: 'vo://mall/goods_detail?pid=1' } })
      : reach(input, init),
  )
  const { pid } = plain('2')
  const { loading } = await opened({ pid })
  expect(loading.goods?.pid).toBe(pid)
  await loading.load()
  expect([loading.unavailable === undefined, leave.mock.calls.length]).toEqual([stays, 0])
  if (stays) expect(takeToast()).toBe('原站不再出售')
})

test.each([
  ['an item that is gone by the time its price is updated is unavailable', { kind: 'refuse', code: 3002 }, 'goodsBusy'],
  ['an item stays on the page when its site is busy during a reload', { kind: 'refuse', code: 3001 }, undefined],
  ["an item stays on the page when the price can't be updated offline", { kind: 'drop' }, undefined],
] as const)('%s', async (_, fault, reason) => {
  const { loading } = await opened({ pid: plain('4').pid })
  await loading.refresh()
  market.faults = [{ path: '/Goods/detail', ...fault }]
  await loading.refresh()
  expect(loading.unavailable?.reason).toBe(reason)
  market.faults = []
  await loading.retry()
  expect(loading.unavailable).toBeUndefined()
})

test('a response without an id is about the requested item', async () => {
  changeResponsesOf('/Goods/detail', (goods) => ({ ...goods, pid: null }))
  const { pid } = plain('3')
  const { goods } = await opened({ pid })
  expect(goods?.pid).toBe(pid)
})

test('parts that loaded late stay while the item reloads', async () => {
  const page = await opened({ pid: sampleNamed('另有更合适的商品，运费待查').pid })
  const late = () => {
    const { comment, ask_third, async_fetch } = page.goods ?? {}
    return [comment?.comment_third, ask_third, async_fetch?.authenticate_info, async_fetch?.to_another?.action].map(Boolean)
  }
  await waitUntil(() => late().every(Boolean))
  const refreshed = page.loading.refresh()
  const seen: boolean[][] = []
  const stop = autorun(() => seen.push(late()))
  await refreshed
  stop()
  expect(seen.flat()).not.toContain(false)
})

test("a reload doesn't request the site's reviews again while the page shows posts", async () => {
  const comment = { comment_self: { total: 1, list: [{ id: '1' }] } }
  changeResponsesOf('/Goods/detail', (goods) => ({ ...goods, comment }))
  const respondEmpty = vi.fn(() => ({ list: [] }))
  changeResponsesOf('/getThirdCommentList', respondEmpty)
  const page = await opened({ pid: sampleNamed('另有更合适的商品，运费待查').pid })
  await waitUntil(() => page.goods?.comment?.comment_third !== undefined)
  await page.loading.load()
  expect(page.parts.loadingParts.has('comments')).toBe(false)
  expect(respondEmpty).toHaveBeenCalledOnce()
})

const leaveOut = (...names: string[]) =>
  changeResponsesOf('/Goods/detail', (goods) => ({ ...goods, ...Object.fromEntries(names.map((name) => [name, null])) }))

test('reviews and questions stay when a newer response leaves them out', async () => {
  const page = await opened({ pid: sampleNamed('另有更合适的商品，运费待查').pid })
  const counts = () => [page.goods?.comment?.comment_third?.list.length, page.goods?.ask_third?.list.length]
  await waitUntil(() => counts().every(Boolean))
  const countsBefore = counts()
  leaveOut('comment', 'ask_third', 'async_fetch')
  await page.loading.refresh()
  expect([page.goods?.async_fetch, counts()]).toEqual([undefined, countsBefore])
})

test("the shop's own freight disappears when a newer response doesn't ask for it", async () => {
  const page = await opened({ pid: sampleNamed('另有更合适的商品，运费待查').pid })
  await waitUntil(() => page.parts.shippingFee !== undefined)
  leaveOut('async_fetch')
  await page.loading.refresh()
  expect(page.parts.shippingFee).toBeUndefined()
})

test('a late response for a variant that the user has left changes nothing', async () => {
  const [first, second] = onSale.flatMap((item) => variantsOf(item)?.list.map(({ goods }) => goods) ?? []).slice(0, 2)
  const page = await opened({ pid: first?.pid ?? '' })
  market.faults = [{ path: '/Goods/detail', kind: 'slow', milliseconds: 60, times: 1 }]
  const left = page.loading.switchTo(second?.pid ?? '')
  await page.loading.switchTo(first?.pid ?? '')
  expect(await left).toBeUndefined()
  expect(page.goods?.pid).toBe(first?.pid)
})

test("a variant that can't be loaded leaves the page as it was", async () => {
  const { pid } = plain('8')
  const page = await opened({ pid })
  expect(await page.loading.switchTo(sampleNamed('含敏感信息').pid)).toBeUndefined()
  expect([page.goods?.pid, page.loading.unavailable, takeToast()]).toEqual([pid, undefined, '因平台规定，此商品不予展示'])
})

test('signing in on the page loads the item as members see it', async () => {
  const { pid } = plain('4')
  const page = await opened({ pid })
  expect(page.goods?.user_info).toBeUndefined()
  await signIn()
  expect(page.goods?.pid).toBe(pid)
  await page.loading.waitForGoods()
  expect(page.goods?.user_info?.level).toBeGreaterThanOrEqual(0)
})

const loseConnection = () => {
  connection.markLost()
  return connection.markReachable
}

test.each([
  ['returning to the app', () => foreground.leave()],
  ['a new connection', loseConnection],
])('%s updates the bids of an auction', async (_, interrupt) => {
  const auction = sampleNamed('竞拍中，有一口价') as Auction
  const page = await opened({ pid: auction.pid })
  const bids = () => page.goods?.others?.auction?.auction_count ?? 0
  const bidsBefore = bids()
  const comeBack = interrupt()
  market.ahead = auctionRound(auction).endsAt - Date.now() - 1000
  comeBack()
  await waitUntil(() => bids() > bidsBefore)
  page.dispose()
})

test('declining to sign in closes the page if only members may see items', async () => {
  remoteConfig.config = { login: { goods: 2 } } as typeof remoteConfig.config
  const page = await opened({ pid: plain('2').pid, site_id: '2' })
  expect([leave, vi.mocked(openLoginPage)].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
  expect(page.goods).toBeUndefined()
})
