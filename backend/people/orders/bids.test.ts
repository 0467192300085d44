import { expect, test } from 'vitest'
import { noServices } from '~/api/checkout/serviceKinds'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { auctionRound, bidStep, isAuction, lateBy, publicAuctionState } from '../../catalogue/auctions.ts'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { goods } from '../../catalogue/goods.ts'
import { day, minute } from '../../catalogue/time.ts'
import type { Auction } from '../lists/choosePastGoods.ts'
import { auctionStateForBidder } from './bids.ts'
import { ordersOf } from './index.ts'
import type { Order } from './order.ts'
import { market, passTime, signIn } from './testing.ts'
import { sendAlone } from './together/bundles.ts'

const auctions = goods.filter(isAuction).filter(({ stock }) => stock > 0)
const endOf = (item: Auction) => auctionRound(item).endsAt

/** `share` is the bid divided by the others' final price. */
async function bidOn(items: Auction[], { isLate = false, isGuarded = false, share = 3, phone = '13800001110' } = {}) {
  const shopper = await signIn(phone)
  const orders = ordersOf(shopper)
  const made = runInMarket(market, () =>
    items.map((item) => {
      const endsAt = endOf(item)
      const placedAt = isLate ? endsAt - lateBy : undefined
      const bid = { goods: item, price: item.auction.finalPrice * share, isBuyNow: false, endsAt, placedAt }
      const quote = orders.quote([{ goods: item, count: 1, services: noServices, price: bid.price, isGuarded }], {}, bid)
      const order = orders.place(quote, { bid, options: {} })
      orders.pay(order)
      return order
    }),
  )
  return { orders, made: made as [Order, ...Order[]] }
}
const passUntil = (moment: number) => passTime(moment - Date.now() - market.ahead)

test('a late bid raises the price only when it is placed, and can win', async () => {
  const item = auctions.find((one) => endOf(one) - Date.now() > day && auctionRound(one).bids > 2) as Auction
  const { made } = await bidOn([item], { isLate: true })
  const prices = () => runInMarket(market, () => [auctionStateForBidder(item, made[0]).price, publicAuctionState(item).price])
  const [own, common] = prices()
  expect(own).toBe(common)
  await passUntil(endOf(item) - minute)
  const [later, commonLater] = prices()
  expect(later).toBeGreaterThan(commonLater as number)
  await passUntil(endOf(item) + 1)
  expect(made[0].stage).toBe('won')
})

test("a late bid that can't win any more is outbid an hour before the end", async () => {
  const item = auctions.find((one) => {
    const [before, then] = [auctionRound(one), auctionRound(one, endOf(one) - 60 * minute)].map(({ price }) => price / one.price)
    return endOf(one) - Date.now() > 2 * day && Number(before) < 0.8 && Number(then) > 0.85
  }) as Auction
  const { made } = await bidOn([item], { isLate: true, share: 0.85 })
  expect(made[0].stage).toBe('bidding')
  await passUntil(endOf(item) - 60 * minute)
  expect(made[0].stage).toBe('outbid')
})

test('a won item waits up to two days for others of its seller', async () => {
  const besides = (item: Auction) =>
    auctions.find((one) => one !== item && one.seller === item.seller && Math.abs(endOf(one) - endOf(item)) < day)
  const first = auctions.find(besides) as Auction
  const pair = [first, besides(first) as Auction].sort((one, other) => endOf(one) - endOf(other))
  const single = auctions.find((one) => one.seller !== first.seller && endOf(one) < endOf(pair[1] as Auction)) as Auction
  const { orders, made } = await bidOn([...pair, single])
  const stages = () => made.map(({ stage }) => stage)
  await passUntil(endOf(pair[1] as Auction) + 10 * minute)
  expect(stages()).toEqual(['won', 'won', 'stored'])
  runInMarket(market, () => sendAlone(made[0], orders))
  await passTime(2 * minute)
  expect(stages()).toEqual(['stored', 'won', 'stored'])
  await passTime(2 * day)
  expect(stages()).toEqual(['stored', 'stored', 'stored'])
})

test("the highest bid wins one step above the second, replacing the shopper's earlier bid", async () => {
  const [item] = auctions as [Auction]
  const bids = [await bidOn([item], { share: 2 }), await bidOn([item]), await bidOn([item], { share: 4, phone: '13800002220' })]
  await passUntil(endOf(item) + minute)
  const made = bids.map(({ made }) => made[0])
  expect(made.map(({ stage }) => stage)).toEqual(['withdrawn', 'lost', 'won'])
  const [, lower, higher] = made.map(({ items }) => items[0]?.price ?? 0) as [number, number, number]
  expect(higher).toBe(lower + bidStep(lower))
  for (const { stage, due, returned } of made) if (stage !== 'won') expect(returned).toEqual(due)
})

test('an unpaid buy-now order expires when the auction ends, and the highest bid wins', async () => {
  const item = auctions.find(({ auction }) => auction.buyNowPrice) as Auction
  const { made } = await bidOn([item], { share: 1.3 })
  const { other, order } = runInMarket(market, () => {
    const other = ordersOf(market.signIn('13800002220').shopper)
    const bid = { goods: item, price: item.auction.buyNowPrice ?? 0, isBuyNow: true, endsAt: endOf(item) }
    const quote = other.quote([{ goods: item, count: 1, services: noServices, price: bid.price }], {}, bid)
    return { other, order: other.place(quote, { bid, options: {} }) }
  })
  await passUntil(endOf(item) + 1)
  expect([made[0].stage, order.stage]).toEqual(['won', 'expired'])
  expect(() => runInMarket(market, () => other.pay(order))).toThrow('订单已关闭')
})

test("with protected shipping to the warehouse, the order's history shows the tracking number", async () => {
  const { made } = await bidOn(auctions.slice(0, 1), { isGuarded: true })
  await passUntil(endOf(auctions[0] as Auction) + 5 * minute)
  const { order_change } = await orderGetDetailV2({ order_sn: made[0].sn })
  expect(order_change.map(({ note }) => note.replace(/\d{12}$/, '…'))).toContain('卖家已发货，日本物流单号…')
})
