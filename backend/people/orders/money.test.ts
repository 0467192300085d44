import { expect, test } from 'vitest'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { noServices } from '~/api/checkout/serviceKinds'
import { userVipApplyPriorityPurchase } from '~/api/rewards/membership'
import { auctionRound, isAuction } from '../../catalogue/auctions.ts'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { lowerPrice } from '../../catalogue/generators/stock.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import { sum } from '../../catalogue/lists.ts'
import { billOf } from '../../catalogue/prices/bill.ts'
import { domesticShipping, freeShippingFrom } from '../../catalogue/prices/fees.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { day, minute } from '../../catalogue/time.ts'
import { balanceOf } from '../balance.ts'
import { giveCoupon, usableCoupons } from '../rewards/coupons.ts'
import { priorityTurnsLeft } from '../rewards/monthlyUse.ts'
import { pointsOf } from '../rewards/points.ts'
import { isSoldOut } from './course.ts'
import { ordersOf } from './index.ts'
import { nothing, refundPayment } from './money.ts'
import type { Order } from './order.ts'
import { expectSoundMoney, market, passTime, saving, shopGoods, signIn } from './testing.ts'

const newcomer = '13800001110'
const photographed = { ...noServices, pic_type: 1 }
const latestMessage = async () => (await messageGetMessageListByUidAndType({ type: 2, count: 20 }))[0]?.content

test('a released coupon stays valid longer by the time that an order held it', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  runInMarket(market, () => giveCoupon(shopper, saving))
  await passTime(29.5 * day)
  const buy = () =>
    orders.place(orders.quote([{ goods: shopGoods, count: 1, services: noServices }], { usesCoupon: true }), {
      options: {},
    })
  const made = runInMarket(market, buy)
  await passTime(day)
  expect([made.stage, runInMarket(market, () => usableCoupons(shopper)).length]).toEqual(['expired', 1])
  await passTime(day / 2)
  expect(runInMarket(market, () => usableCoupons(shopper))).toEqual([])
})

test('the first-order price applies to one order at a time, and again after a refund', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  runInMarket(market, () => {
    const photosPrice = () => orders.quote([{ goods: shopGoods, count: 1, services: photographed }]).bill.services
    const order = () => orders.place(orders.quote([{ goods: shopGoods, count: 1, services: photographed }]), { options: {} })
    const first = photosPrice()
    const [one, other] = [order(), order()]
    expect([one.bill.services, other.bill.services, photosPrice()]).toEqual([first, first / 0.9, first / 0.9])
    orders.cancel(other)
    orders.pay(one)
    expect(photosPrice()).toBe(first / 0.9)
    orders.refund(one)
    expect(photosPrice()).toBe(first)
  })
})

test('a raised bid takes over the balance and coupon of the earlier one', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  const item = goods
    .filter(isAuction)
    .find((one) => auctionRound(one).endsAt > Date.now() + day && domesticShipping(one)) as Goods & {
    auction: object
  }
  const bid = (price: number) => {
    const offered = { goods: item as never, price, isBuyNow: false, endsAt: auctionRound(item as never).endsAt }
    const quote = orders.quote(
      [{ goods: item, count: 1, services: noServices, price }],
      { usesCoupon: true, usesBalance: true },
      offered,
    )
    return orders.place(quote, { bid: offered, options: {} })
  }
  runInMarket(market, () => {
    balanceOf(shopper).add(300, '余额充值')
    giveCoupon(shopper, saving)
    const high = item.price * 3
    const first = bid(high)
    orders.pay(first)
    const given = bid(high + 1000)
    orders.cancel(given)
    expect([first.stage, balanceOf(shopper).total, usableCoupons(shopper).length]).toEqual(['bidding', 0, 0])
    const second = bid(high + 2000)
    expect(second.due.paid).toBe(second.bill.total - 300)
    orders.pay(second)
    expect([first.stage, first.returned]).toEqual(['withdrawn', first.due])
    expect([second.due.balance, second.bill.saved, balanceOf(shopper).total]).toEqual([300, saving.value, 0])
    orders.withdraw(second)
    expect([balanceOf(shopper).total, usableCoupons(shopper).length]).toEqual([300, 1])
  })
})

test('the difference is refunded if a seller lowers the price before the purchase, and the coupon stays', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  const made = runInMarket(market, () => {
    giveCoupon(shopper, { ...saving, minimum: shopGoods.price })
    const quote = orders.quote([{ goods: shopGoods, count: 1, services: noServices }], { usesCoupon: true })
    const placed = orders.place(quote, { options: {} })
    orders.pay(placed)
    lowerPrice(shopGoods, shopGoods.price - 500)
    return placed
  })
  await passTime(minute)
  expect([made.stage, made.items[0]?.price]).toEqual(['bought', shopGoods.price - 500])
  expect(made.returned.paid).toBeGreaterThanOrEqual(500)
  expect(made.bill.saved).toBe(saving.value)
  expectSoundMoney(shopper)
  const messages = (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).map(({ content }) => content)
  expect(messages).toContainEqual(expect.stringContaining(`${inYen(made.returned.paid)}已原路退回`))
})

test('after a partial refund, the remaining goods cost as much as if bought alone', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  const onSale = goods.filter((item) => item.stock > 0 && !item.auction && !item.presaleTime && !isSoldOut({ goods: item }))
  const decoyFor = ({ seller }: Goods) => onSale.find((item) => item.seller === seller && item.price > 45_000)
  const cake = onSale.find((item) => item.price < freeShippingFrom && domesticShipping(item) && decoyFor(item)) as Goods
  const wanted = [cake, decoyFor(cake) as Goods].map((item) => ({ goods: item, count: 1, services: noServices }))
  const [kept, decoy] = runInMarket(market, () => {
    const made = orders.place(orders.quote(wanted), { options: { isByParcel: true } })
    expect(made.bill.shipping).toBe(0)
    orders.pay(made)
    const [second, first] = orders.all as [Order, Order]
    orders.refund(second)
    return [first, second]
  })
  expect(kept.bill).toEqual(billOf(wanted.slice(0, 1)))
  expectSoundMoney(shopper)
  expect(await latestMessage()).toContain(
    `${inYen(decoy.returned.paid)}已原路退回（3个工作日内到账），另有${inYen(kept.bill.shipping)}转作`,
  )
  runInMarket(market, () => orders.refund(kept))
  expect(kept.returned.paid + decoy.returned.paid).toBe(billOf(wanted).total)
})

test('after a partial refund, the remaining pieces keep the services billed for all', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  const dear = goods.find(
    ({ stock, auction, price, presaleTime }) => stock > 3 && !auction && !presaleTime && price > 15_000,
  ) as Goods
  runInMarket(market, () => {
    const wanted = { goods: dear, count: 4, services: photographed }
    const made = orders.place(orders.quote([wanted]), { options: { isByParcel: true } })
    const { services, total } = made.bill
    orders.pay(made)
    const all = [...orders.all].reverse()
    for (const [index, one] of all.entries()) {
      const staying = all.slice(index)
      expect(sum(staying.map(({ bill }) => bill.services))).toBe(services)
      orders.refund(one)
    }
    expect(sum(all.map(({ returned }) => returned.paid))).toBe(total)
  })
})

test('refunding an order also returns its priority purchase', async () => {
  const shopper = await signIn('13800001117')
  const orders = ordersOf(shopper)
  const left = () => runInMarket(market, () => priorityTurnsLeft(shopper))
  const stockBefore = left()
  const made = runInMarket(market, () => {
    const placed = orders.place(orders.quote([{ goods: shopGoods, count: 1, services: noServices }]), {
      options: {},
    })
    orders.pay(placed)
    return placed
  })
  await userVipApplyPriorityPurchase({ order_sn: made.sn })
  expect(left()).toBe(stockBefore - 1)
  runInMarket(market, () => orders.refund(made))
  expect(left()).toBe(stockBefore)
})

test('later refunds pay only what earlier ones left', async () => {
  const shopper = await signIn(newcomer)
  const due = { paid: 1000, balance: 400, points: 100 }
  const payable = { sn: 'a', due, returned: nothing, coupons: [], paidAt: 1 }
  const refunds = runInMarket(market, () => [700, 600, 500].map((yen) => refundPayment(payable, shopper, yen)))
  expect(refunds).toEqual([
    { paid: 700, balance: 0, points: 0 },
    { paid: 300, balance: 300, points: 0 },
    { paid: 0, balance: 100, points: 100 },
  ])
  expect([balanceOf(shopper).total, pointsOf(shopper).total]).toEqual([400, 100])
})
