import { beforeEach, expect, test } from 'vitest'
import { auctionGetAuctionBidInfo } from '~/api/checkout/auctionBid'
import { auctionAuctionBid } from '~/api/checkout/checkout'
import {
  type AuctionOrdering,
  auctionBundleApply,
  auctionBundleApplyReview,
  auctionCancelAuctionBid,
  auctionGetList,
  auctionRetryAuctionCreditSecond,
  auctionStatus,
  auctionUserCancelBundle,
  bundleStatus,
} from '~/api/orders/auctions'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { auctionRound, isAuction } from '~backend/catalogue/auctions'
import { runInMarket } from '~backend/catalogue/currentMarket'
import { type Goods, goods } from '~backend/catalogue/goods'
import { day, minute } from '~backend/catalogue/time'
import type { Shopper } from '~backend/market'
import { ordersOf } from '~backend/people/orders'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { type MyAuctionTab, myAuctionTabs } from '../openers'
import { MyAuctions } from './MyAuctions'

const member = '13800001111'
let market: ReturnType<typeof startMockBackEnd>
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(member)
})

const tabs = Object.keys(myAuctionTabs) as MyAuctionTab[]
const listed = (tab: MyAuctionTab, sort_key: AuctionOrdering | '' = '') =>
  auctionGetList({ auction_status: myAuctionTabs[tab], page: 1, keywords: '', sort_key })

test('my auctions can be filtered by tab, sorted, and searched', async () => {
  const auctions = new MyAuctions()
  for (const tab of tabs) {
    auctions.chooseTab(tab)
    await waitUntil(() => auctions.currentList.hasLoaded)
    expect(auctions.currentList.items.length, tab).toBeGreaterThan(0)
  }
  auctions.chooseTab('notBidder')
  await waitUntil(() => auctions.currentList.hasLoaded)
  const [first, last] = [auctions.currentList.items[0], auctions.currentList.items.at(-1)]
  auctions.sortBy('bid_time_desc')
  await waitUntil(() => auctions.currentList.hasLoaded)
  expect(auctions.currentList.items[0]).toEqual(last)
  auctions.sortBy('bid_time_desc')
  expect(auctions.currentList.items[0]).toEqual(first)
  auctions.search(last?.pid ?? '')
  await waitUntil(() => auctions.currentList.hasLoaded)
  expect(auctions.currentList.items).toEqual([last])
})

test('changing the tab restores the searched keyword in the search field', () => {
  const auctions = new MyAuctions()
  auctions.input.setText('限定')
  auctions.search('限定')
  auctions.input.setText('')
  auctions.chooseTab('doneBidder')
  expect([auctions.keywords, auctions.input.text]).toEqual(['限定', '限定'])
})

test('returning to a tab shows auctions won in the meantime', async () => {
  const auctions = new MyAuctions('doneBidder')
  await waitUntil(() => auctions.currentList.hasLoaded)
  const countBefore = auctions.currentList.items.length
  auctions.chooseTab('bidding')
  await waitUntil(() => auctions.currentList.hasLoaded)
  const [running] = auctions.currentList.items.filter(({ status }) => status === auctionStatus.running)
  market.ahead = (running?.deadline_desc ?? 0) * 1000 - Date.now() + minute
  auctions.chooseTab('doneBidder')
  expect(auctions.currentList.items).toHaveLength(countBefore)
  await waitUntil(() => auctions.currentList.items.some(({ order_sn }) => order_sn === running?.order_sn))
})

/** Picks an auction that goes on for a while, and has a buy-now price at which it can be ended. */
const item = goods.filter(isAuction).find((one) => {
  const { endsAt, price, step } = auctionRound(one)
  const isLong = endsAt - Date.now() > day && price + step * 9 < one.price
  return isLong && one.auction.buyNowPrice && one.stock && price > 2000
}) as Parameters<typeof auctionRound>[0] & Goods

async function bid(price: number, bid_type: 1 | 2 = 1, isPaid = true) {
  const params = { pid: item.pid, bid_type, bid_count: 1, bid_time_type: 1 as const, jp_shipping_guard: 1 as const }
  const { bid_uniq_key } = await auctionGetAuctionBidInfo({ ...params, bid_price_jp: String(price) }, '', false)
  const choices = { pay_id: '1', use_coupon: false, use_balance_deduct: false, pid: item.pid }
  const texts = { user_note: '', user_note_tags: [], fragile_pids: [], address: {} }
  const made = await auctionAuctionBid({
    ...choices,
    ...texts,
    bid_uniq_key,
    apply_bundle: false,
    purchase_together: false,
    is_choose_cc_filing: false,
  })
  const order_sn = made?.order_sn ?? ''
  runInMarket(market, () => {
    const orders = ordersOf(market.shoppers.get(member) as Shopper)
    if (isPaid) orders.pay(orders.findOrRefuse(order_sn))
  })
  return order_sn
}

const find = async (tab: MyAuctionTab, order_sn: string) =>
  (await auctionGetList({ auction_status: myAuctionTabs[tab], page: 1, keywords: order_sn, sort_key: '' }))[0]

test('a higher bid replaces the previous one, and can be cancelled', async () => {
  const first = await bid(auctionRound(item).price + auctionRound(item).step)
  const second = await bid(auctionRound(item).price + auctionRound(item).step * 2)
  await expect(bid(auctionRound(item).price + auctionRound(item).step)).rejects.toThrow(/^您已出价/)
  expect(await find('bidding', first)).toBeUndefined()
  const replaced = await find('cancel', first)
  expect([replaced?.auction_status_desc.title.text, replaced?.refund_desc]).toEqual([
    '已更新出价',
    expect.stringMatching(/已退回[\d,]+日元/),
  ])
  expect(await find('bidding', second)).toMatchObject({ status: auctionStatus.running, can_cancel_bid: true })
  await auctionCancelAuctionBid({ order_sn: second })
  expect(await find('cancel', second)).toMatchObject({ status: auctionStatus.over, can_cancel_bid: false })
})

test('cancelling an unpaid bid twice works, since a response may be lost', async () => {
  const order_sn = await bid(auctionRound(item).price + auctionRound(item).step, 1, false)
  for (const _ of ['lost', 'sent again']) await auctionCancelAuctionBid({ order_sn })
  expect(await find('cancel', order_sn)).toMatchObject({ can_cancel_bid: false })
})

test('an item bought at its buy-now price can use one 秒切券', async () => {
  const order_sn = await bid(0, 2)
  const bought = await find('doneBidder', order_sn)
  expect(bought).toMatchObject({ status: auctionStatus.ordered, purchase_credit_second_info: { show_entry: true } })
  await auctionRetryAuctionCreditSecond({ order_sn })
  expect(await orderGetDetailV2({ order_sn })).toMatchObject({ status_desc: '已代购' })
  expect((await find('doneBidder', order_sn))?.purchase_credit_second_info?.show_entry).toBeFalsy()
})

test('won auctions of one seller can be bundled, unless sent alone or too late', async () => {
  const won = (await listed('doneBidder')).filter(({ bundle_status }) => bundle_status)
  const [one] = won
  const order_sn = one?.order_sn ?? ''
  const together = await auctionBundleApplyReview({ order_sn })
  expect(together.map((each) => each.order_sn)).toEqual([order_sn, won[1]?.order_sn])
  expect(one?.bundle_detail?.can_bundle_cnt).toBe(2)

  const order_sns = together.map((each) => each.order_sn).join(',')
  for (const _ of ['once', 'again']) await auctionBundleApply({ current_order_sn: order_sn, order_sns })
  const bundled = await find('doneBidder', order_sn)
  expect(bundled).toMatchObject({ bundle_status: false, bundle_detail: { bundle_status: bundleStatus.joined } })
  const bundle = await orderGetDetailV2({ order_sn: bundled?.bundle_detail?.bundle_order_sn ?? '' })
  expect(bundle.child_order_list.map((each) => each.order_sn)).toEqual(together.map((each) => each.order_sn))

  // Signs in as another member, who has won the same auctions.
  await signInAs('13912345678')
  const [alone, left] = (await listed('doneBidder')).filter(({ bundle_status }) => bundle_status)
  await auctionUserCancelBundle({ order_sn: alone?.order_sn ?? '' })
  expect(await auctionBundleApplyReview({ order_sn: left?.order_sn ?? '' })).toHaveLength(1)
  market.ahead = 2 * day
  await expect(auctionUserCancelBundle({ order_sn: left?.order_sn ?? '' })).rejects.toMatchObject({ code: 4117 })
})
