import { expect, test } from 'vitest'
import { noServices } from '~/api/checkout/serviceKinds'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { sum } from '../../../catalogue/lists.ts'
import { billOf, canShareOrder } from '../../../catalogue/prices/bill.ts'
import { gifts } from '../../../catalogue/prices/coupons.ts'
import { domesticShipping } from '../../../catalogue/prices/fees.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { minute } from '../../../catalogue/time.ts'
import { coinsOf } from '../../activities/coins.ts'
import { balanceOf } from '../../balance.ts'
import { giveCoupon, type OwnedCoupon, usableCoupons } from '../../rewards/coupons.ts'
import { isSoldOut, updateBill } from '../course.ts'
import { ordersOf } from '../index.ts'
import { type Order, yuanPaid } from '../order.ts'
import { expectSoundMoney, market, passTime, saving, signIn } from '../testing.ts'

test.each([
  ['refundAll', ['refunded', 'refunded']],
  ['buyRest', ['bought', 'refunded']],
] as const)('if an item is sold out, orders paid together follow the choice %s', async (whenMissing, stages) => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction, presaleTime, price }) => stock && !auction && !presaleTime && price > 22_000)
  const gone = onSale.find((item) => isSoldOut({ goods: item }) && beside(item)) as Goods
  function beside({ seller }: Goods) {
    return onSale.find((item) => item.seller === seller && !isSoldOut({ goods: item }))
  }
  const orders = ordersOf(shopper)
  runInMarket(market, () => {
    const bought = [beside(gone) as Goods, gone].map((item) => ({ goods: item, count: 1, services: noServices }))
    orders.pay(orders.place(orders.quote(bought), { options: { isByParcel: true, whenMissing } }))
  })
  const [second, first] = orders.all as [Order, Order]
  expect(second.items[0]?.goods).toBe(gone)
  giveCoupon(shopper, gifts.speed)
  runInMarket(market, () => orders.expedite(second, usableCoupons(shopper)[0] as OwnedCoupon))
  await passTime(minute)
  expect([first.stage, second.stage]).toEqual(stages)
  // The coupon was for the sold-out goods alone.
  expect(usableCoupons(shopper)).toHaveLength(1)
  expectSoundMoney(shopper)
})

test('goods too expensive for one parcel become several orders with the same total', async () => {
  const shopper = await signIn('13800001110')
  const dear = goods.find(
    ({ stock, auction, price, presaleTime }) => stock > 3 && !auction && !presaleTime && price > 15_000,
  ) as Goods
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    balanceOf(shopper).add(1000, '余额充值')
    const wanted = { goods: dear, count: 4, services: { ...noServices, pic_type: 1 } }
    giveCoupon(shopper, { ...saving, minimum: dear.price * 4 })
    const quote = orders.quote([wanted], { usesBalance: true, usesCoupon: true })
    const made = orders.place(quote, { options: { isByParcel: true } })
    const { due, bill } = made
    orders.pay(made)
    const all = orders.all
    expect(all.length).toBeGreaterThan(1)
    for (const one of all) if (one.items[0]?.count !== 1) expect(toYuan(one.bill.total)).toBeLessThanOrEqual(2000)
    expect(sum(all.map(({ items }) => sum(items.map(({ count }) => count))))).toBe(4)
    expect(sum(all.map((one) => one.bill.total))).toBe(bill.total)
    expect(sum(all.map((one) => one.due.paid))).toBe(due.paid)
    expect(sum(all.map(yuanPaid))).toBeCloseTo(toYuan(due.paid), 5)
    for (const one of [...all]) {
      expect(usableCoupons(shopper)).toHaveLength(0)
      orders.refund(one)
    }
    expect(usableCoupons(shopper)).toHaveLength(1)
    expect([sum(all.map(({ returned }) => returned.paid)), balanceOf(shopper).total]).toEqual([due.paid, 1000])
  })
})

test('orders paid together keep their own shipping and their share of the coupon', async () => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction, presaleTime }) => stock > 0 && !auction && !presaleTime)
  const dearest = onSale.filter(({ siteId }) => siteId === siteIds.surugaya).sort((a, b) => b.price - a.price)
  const dear = dearest.filter(({ seller }) => seller === dearest[0]?.seller).slice(0, 2)
  const kept = onSale.find((item) => item.price < 5000 && domesticShipping(item)) as Goods
  const gone = onSale.find(({ seller, pid }) => seller === kept.seller && pid !== kept.pid) as Goods
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const items = [kept, gone, ...dear].map((item) => ({ goods: item, count: 1, services: noServices }))
    giveCoupon(shopper, { ...saving, value: 3000, minimum: 90_000 })
    const made = orders.place(orders.quote(items, { usesCoupon: true }), { options: { isByParcel: true } })
    orders.pay(made)
    const { saved } = made.bill
    expect([made.items.length, saved > 0 && saved < 3000]).toEqual([2, true])
    for (const item of made.items) item.isMissing = item.goods === gone
    updateBill(made, shopper)
    expect(made.bill.saved).toBe(saved)
    expect(usableCoupons(shopper)).toHaveLength(0)
    const handling = orders.all.map(({ bill }) => bill.handling)
    expect([made.bill.handling, sum(handling)]).toEqual([0, billOf(items).handling])
    expectSoundMoney(shopper)
    orders.refund(made)
  })
  await passTime(5 * minute)
  const reasons = runInMarket(market, () => coinsOf(shopper).changes.map(({ reason }) => reason))
  expect(reasons).toEqual(['完成一笔订单', '新人礼'])
})

test('of orders paid together, only those with joinable goods wait for other shoppers', async () => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction, presaleTime }) => stock > 0 && !auction && !presaleTime)
  const joinable = onSale.find((item) => canShareOrder(item) && item.price < 9000) as Goods
  const dear = onSale.find(({ stock, price, seller }) => stock > 1 && price > 22_000 && seller !== joinable.seller) as Goods
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const items = [joinable, dear].map((item, index) => ({ goods: item, count: index + 1, services: noServices }))
    const options = { isByParcel: true, isJoined: true }
    const made = orders.place(orders.quote(items, { isJoined: true }), { options })
    orders.pay(made)
    expect(orders.all.map(({ items: [item], options }) => [item?.goods, options.isJoined])).toEqual([
      [dear, false],
      [dear, false],
      [joinable, true],
    ])
  })
})
