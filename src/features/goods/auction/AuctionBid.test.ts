import { runInAction } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { noServices } from '~/api/checkout/serviceKinds'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { type GoodsShippingFee, goodsShippingFee } from '~/api/goods/fees'
import { goodsModel } from '~/api/goods/model'
import { preferences } from '~/device/preferences'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { parseAmount, yenText } from '~/ui/text/price/amounts'
import { sampleNamed } from '~backend/catalogue/detail/samples/index'
import { serviceFee } from '~backend/catalogue/prices/fees'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { type AskForServices, openLargeGoodsFreightPage } from '../openers'
import { AuctionBid } from './AuctionBid'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/services/openers'))
vi.mock(import('../openers'))
vi.mock('~/ui/text/html/HtmlContentView', () => ({ HtmlContentView: () => null }))

let market: ReturnType<typeof startMockBackEnd>
beforeEach(async () => {
  vi.resetAllMocks()
  preferences.clear()
  market = startMockBackEnd()
  await signInAs('13800001111')
})

const { pid } = sampleNamed('竞拍中，有一口价')

async function bidOn(mode: 'bidding' | 'buyNowPrice' = 'bidding', changes = {}) {
  const goods = { ...(await goodsDetail({ pid }, { pay_src: '' })), ...changes }
  const askForServices = vi.fn<AskForServices>(async () => noServices)
  const bid = new AuctionBid(goods, { mode, askForServices })
  const { current_price_jp = '', bid_add_step = 0, buy_now_price_jp = '' } = goods.others?.auction ?? {}
  return {
    bid,
    askForServices,
    min: parseAmount(current_price_jp) + bid_add_step,
    max: parseAmount(buy_now_price_jp),
  }
}

test('a bid must be between the next step and the buy-now price', async () => {
  const { bid, min, max } = await bidOn()
  const refusal = `出价最低为当前价格+出价单位，即${yenText(min)}`
  expect([await bid.confirm(), takeToast()]).toEqual([undefined, refusal])
  bid.setPrice(String(min - 1))
  expect([await bid.confirm(), takeToast()]).toEqual([undefined, refusal])
  bid.setPrice(String(max + 1))
  expect([bid.price, takeToast()]).toEqual([String(max), '出价不能高于一口价'])
  bid.setPrice(String(min))
  expect((await bid.confirm())?.purchase).toMatchObject({
    kind: 'auction',
    bid: { pid, bid_type: 1, bid_count: 1, bid_time_type: 1, jp_shipping_guard: 0, bid_price_jp: String(min) },
    info: { pid },
  })
})

test('a user whose phone clock is fast can bid until the auction really ends', async () => {
  const day = 86_400_000
  market.ahead = -day
  vi.setSystemTime(Date.now() + day)
  const { bid, min } = await bidOn()
  bid.setPrice(String(min))
  expect(await bid.confirm()).toBeDefined()
  vi.useRealTimers()
})

test('a bid stops at a declined question, unsettled services or an ended auction', async () => {
  const { bid, min, askForServices } = await bidOn('bidding', { confusable_words: '<b>仿品</b>' })
  bid.setPrice(String(min))
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  expect(await bid.confirm()).toBeUndefined()
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  askForServices.mockResolvedValueOnce(undefined as never)
  expect(await bid.confirm()).toBeUndefined()
  expect(await bid.confirm()).toBeDefined()
  market.sold.set(pid, 1)
  expect(await bid.confirm()).toBeUndefined()
  expect(showConfirmDialog).toHaveBeenLastCalledWith(expect.objectContaining({ title: '提示', content: '竞拍已结束' }))
})

test('services are offered for the buy-now price when the user buys at it', async () => {
  const { bid, max, askForServices } = await bidOn('buyNowPrice')
  await bid.confirm()
  expect(parseAmount(askForServices.mock.lastCall?.[0].goods.final_price_jp)).toBe(max)
})

test.each([
  ['buying now buys one item when the site gives no limit', undefined, 2],
  ['buying now is impossible when the limit is 0', 0, undefined],
])('%s', async (_, max_sell_count, bid_type) => {
  const { bid } = await bidOn('buyNowPrice', { max_sell_count })
  const { purchase } = (await bid.confirm()) ?? {}
  expect(purchase?.kind === 'auction' ? purchase.bid.bid_type : undefined).toBe(bid_type)
})

test('the auction sheet shows the new price when the user has been outbid meanwhile', async () => {
  const goods = await goodsDetail({ pid }, { pay_src: '' })
  const { current_price_jp, ...auction } = goods.others?.auction ?? {}
  const others = { ...goods.others, auction: { ...auction, current_price_jp: '10' } }
  const { bid } = await bidOn('bidding', { others })
  bid.setPrice(String(10 + (bid.auction?.bid_add_step ?? 0)))
  expect(await bid.confirm()).toBeUndefined()
  await vi.waitFor(() => expect(bid.auction?.current_price_jp).toBe(current_price_jp))
})

test('an ended auction takes no bid, unless a reload shows that it was extended', async () => {
  const { bid, min } = await bidOn()
  bid.setPrice(String(min))
  const auction = { ...bid.auction, auction_end_time: Math.floor(Date.now() / 1000) - 5 }
  const goods = { ...bid.goods, others: { ...bid.goods.others, auction } } as GoodsModel
  runInAction(() => (bid.goods = goods))
  expect([bid.hasEnded, await bid.confirm(), takeToast()]).toEqual([true, undefined, '竞拍已结束'])
  await vi.waitFor(() => expect(bid.hasEnded).toBe(false))
})

test("a late response for an earlier price doesn't replace the fee", async () => {
  // A new user pays the full fee.
  await signInAs('13800001110')
  const { bid, min, max } = await bidOn()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  market.faults = [{ path: '/Goods/getServiceFeeByPriceJp', kind: 'slow', milliseconds: 2000, times: 1 }]
  bid.setPrice(String(min))
  await vi.advanceTimersByTimeAsync(600)
  bid.setPrice(String(max))
  await vi.advanceTimersByTimeAsync(600)
  await vi.waitFor(() => expect(bid.fee.yen).toBe(serviceFee(max)))
  await vi.advanceTimersByTimeAsync(3000)
  expect(bid.fee.yen).toBe(serviceFee(max))
  vi.useRealTimers()
})

test('a failed request for the fee shows no message after the sheet has closed', async () => {
  const { bid, min } = await bidOn()
  market.faults = [{ path: '/Goods/getServiceFeeByPriceJp', kind: 'refuse' }]
  bid.setPrice(String(min))
  takeToast()
  const request = bid.fee.load()
  bid.dispose()
  await request
  expect(takeToast()).toBeUndefined()
})

test("an item that stays in its box can't be bundled", async () => {
  const { bid } = await bidOn('bidding', { enable_bundle: true })
  bid.services = { ...noServices, packaging_type: 11 }
  bid.changeBundled(true)
  expect([bid.isBundled, vi.mocked(showConfirmDialog).mock.calls.length]).toEqual([false, 1])
  bid.services = noServices
  bid.changeBundled(true)
  expect([bid.isBundled, bid.shippingText]).toEqual([true, '将申请同捆，卖家通过后设置运费补差'])
})

test("the shop's own freight replaces the item's as soon as it arrives", async () => {
  const response = await goodsDetail({ pid }, { pay_src: '' })
  const { async_fetch } = goodsModel({ async_fetch: { store_shipping_fee: 1 } })
  const goods = { ...response, async_fetch }
  let fee: GoodsShippingFee | undefined
  const bid = new AuctionBid(goods, { mode: 'bidding', shippingFee: () => fee })
  expect([bid.shippingText, bid.canInsure]).toEqual([`${response.shipping_fee_jp}日元`, true])
  const again = new AuctionBid(goods, { mode: 'bidding' })
  expect([again.shippingText, again.canInsure]).toEqual(['', false])
  fee = goodsShippingFee({ text: '待定', express_guard: 1, guard_no_fee_jp: '510', guard_yes_fee_jp: '1200' })
  expect([bid.shippingText, bid.canInsure]).toEqual(['510日元', true])
  bid.changeInsured(true)
  expect(bid.shippingText).toBe('1,200日元')
})

test('the freight within Japan comes from the flat list, or else from the groups', async () => {
  const row = (more: object) => ({ key: { text: '日本国内运费' }, val: { text: '待定', more } })
  const { introduce, introduce_group } = goodsModel({
    introduce: [row({ express_guard: 1, guard_no_fee_jp: '510' })],
    introduce_group: [{ type: 'fee', list: [row({ express_guard: 0, guard_no_fee_jp: '90' })] }],
  })
  const { bid } = await bidOn('bidding', { introduce, introduce_group })
  expect([bid.shippingText, bid.canInsure]).toEqual(['510日元', true])
  const { bid: grouped } = await bidOn('bidding', { introduce: [], introduce_group })
  expect([grouped.shippingText, grouped.canInsure]).toEqual(['90日元', false])
})

test('a large item bid for from the list of auctions needs its freight accepted', async () => {
  const goods = { ...(await goodsDetail({ pid }, { pay_src: '' })), is_large: true }
  const bid = new AuctionBid(goods, { mode: 'buyNowPrice', pid })
  expect(await bid.confirm()).toBeUndefined()
  vi.mocked(openLargeGoodsFreightPage).mockResolvedValue(true)
  expect((await bid.confirm())?.purchase).toMatchObject({ bid: { bid_type: 2 } })
})
