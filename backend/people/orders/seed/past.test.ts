import { expect, onTestFinished, test, vi } from 'vitest'
import { noServices } from '~/api/checkout/serviceKinds'
import { checkPaid } from '~/api/payment/pay'
import { auctionRound, isAuction, isOnSale } from '../../../catalogue/auctions.ts'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import { sell } from '../../../catalogue/generators/stock.ts'
import type { Goods } from '../../../catalogue/goods.ts'
import { minute, now } from '../../../catalogue/time.ts'
import { cartOf } from '../../cart.ts'
import { ordersOf } from '../index.ts'
import { reachedAt } from '../order.ts'
import { market, openMarket, signIn } from '../testing.ts'
import { furtherGoods } from './goods.ts'
import { type PastOrder, pastOrders } from './orders.ts'

/** A member's orders, without their numbers, which are never the same. */
async function pastOf(phone: string) {
  openMarket()
  return ordersOf(await signIn(phone)).all.map(({ items, bill, due, returned, stage, hold, grams, history, parcel }) => ({
    goods: items.map(({ goods, photos }) => [goods.pid, photos?.wrongItem?.pid]),
    ...{ bill, due, returned, stage, steps: history, grams, hold: hold?.kind },
    parcel: [parcel?.quote.charges, parcel?.outgoingGrams, parcel?.returned],
  }))
}

test.each<PastOrder>([{ daysAgo: 1 }, { daysAgo: 42, kinds: 2 }, { daysAgo: 93, price: [5000, 8000] }])(
  "a further past order leaves most of a member's others as they were: %o",
  async (more) => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() })
    onTestFinished(() => void vi.useRealTimers())
    const ordersBefore = await pastOf('13800001119')
    const index = pastOrders.findIndex(({ daysAgo }) => daysAgo > more.daysAgo)
    pastOrders.splice(index, 0, more)
    onTestFinished(() => void pastOrders.splice(index, 1))
    const after = await pastOf('13800001119')
    expect(after).toHaveLength(ordersBefore.length + 1)
    const known = new Set(after.map((order) => JSON.stringify(order)))
    expect(ordersBefore.filter((order) => !known.has(JSON.stringify(order))).length).toBeLessThan(ordersBefore.length / 4)
  },
)

test('every past order was paid before it arrived, and running auctions leave time to look at them', async () => {
  openMarket()
  const orders = ordersOf(await signIn('13800001119')).all
  const arrived = orders.filter((order) => order.paidAt && reachedAt(order, 'stored'))
  expect(arrived.length).toBeGreaterThan(10)
  expect(arrived.filter((order) => Number(order.paidAt) > Number(reachedAt(order, 'stored')))).toEqual([])
  expect(await checkPaid({ order_sn: arrived[0]?.sn })).toBe(true)
  const running = orders.flatMap(({ stage, bid }) => (stage === 'bidding' && bid ? bid.endsAt - now() : []))
  expect(running).not.toEqual([])
  expect(Math.min(...running)).toBeGreaterThan(30 * minute)
})

test("new members' past orders leave on sale what others want, and buy nothing twice", async () => {
  const shopper = await signIn('13800001110')
  const [wanted, bought] = [0, 1].map((part) =>
    furtherGoods.filter(({ stock, auction }, index) => stock === 1 && !auction && index % 2 === part).slice(0, 200),
  ) as [Goods[], Goods[]]
  const wantedAuctions = furtherGoods.filter(isAuction).filter((item) => isOnSale(item))
  runInMarket(market, () => {
    const cart = cartOf(shopper)
    cart.entries = wanted.map(cart.entryOf)
    for (const item of bought) sell(item, 1)
    const orders = ordersOf(shopper)
    for (const item of wantedAuctions) {
      const { endsAt, price } = auctionRound(item)
      const bid = { goods: item, price: price * 2, isBuyNow: false, endsAt }
      const quote = orders.quote([{ goods: item, count: 1, services: noServices, price: bid.price }], {}, bid)
      orders.pay(orders.place(quote, { bid, options: {} }))
    }
  })
  for (let member = 1; member <= 8; member++) ordersOf(await signIn(`1380000111${member}`))
  expect(runInMarket(market, () => [...wanted, ...wantedAuctions].flatMap(({ stock, pid }) => (stock ? [] : pid)))).toEqual([])
  expect(bought.filter(({ pid }) => market.sold.get(pid) !== 1)).toEqual([])
})

test.each([0, 5, 10, 15, 20])("all of eight members can sign in, %i hours after the test's start", async (hours) => {
  market.ahead = hours * 60 * minute
  for (let member = 1; member <= 8; member++) expect(ordersOf(await signIn(`1380000111${member}`)).all.length).toBeGreaterThan(20)
})
