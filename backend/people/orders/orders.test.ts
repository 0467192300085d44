import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { serviceOptions, valueAddServiceGetConfigV1 } from '~/api/checkout/services'
import { orderConfirmLargeGoodsPurchase, orderGetDetailV2 } from '~/api/orders/operations'
import { payPayValueAddServicePic } from '~/api/payment/paymentSheet'
import { orderStatus } from '../../../src/api/orders/status.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { sampleNamed } from '../../catalogue/detail/samples/index.ts'
import type { Way } from '../../catalogue/freight/objections.ts'
import { findGoods, type Goods, goods } from '../../catalogue/goods.ts'
import { inMarket } from '../../catalogue/here.ts'
import { type Bought, billOf, canJoin } from '../../catalogue/prices/bill.ts'
import type { Coupon } from '../../catalogue/prices/coupons.ts'
import { domesticShipping } from '../../catalogue/prices/fees.ts'
import { inYen, toYuan } from '../../catalogue/prices/money.ts'
import { finestCare, noServices } from '../../catalogue/prices/services.ts'
import { day, minute } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { signInAs, useStandInBackEnd } from '../../testing.ts'
import { coinsOf } from '../activities/coins.ts'
import { balanceOf } from '../balance.ts'
import { giveCoupon, type KeptCoupon, usableCoupons } from '../rewards/coupons.ts'
import { activeValueOf } from '../rewards/membership.ts'
import { pointsOf } from '../rewards/points.ts'
import { billAnew, isSoldOut } from './course.ts'
import { ordersOf } from './index.ts'
import { dividedBill } from './joining.ts'
import { nothing } from './money.ts'
import type { Orders } from './Orders.ts'
import { type Order, statusOf } from './order.ts'
import { cargoOfOrders } from './shipping/cargo.ts'
import { findWay, type Means, quoteFreight } from './shipping/freight.ts'
import { servicesOf } from './warehouse/services.ts'

const { cancelled, expired, refunded } = orderStatus

let market: ReturnType<typeof useStandInBackEnd>
beforeEach(() => {
  market = useStandInBackEnd()
})

async function signIn(mobile: string) {
  await signInAs(mobile)
  await userGetPersonalInfo({})
  return market.shoppers.get(mobile) as Shopper
}

/** Any request lets the market catch up with its clock. */
async function pass(time: number) {
  market.ahead += time
  return (await userGetPersonalInfo({})).order_stat
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)
const newsTitles = async () => (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).map(({ title }) => title)

/** What is paid and not returned is what the order costs; each movement of the balance has its order. */
function expectSoundMoney(shopper: Shopper, order: Order) {
  const { due, returned, bill, sn, paidAt, stage, madeBy } = order
  const { goods, shipping, handling, fee, services, saved, total } = bill
  expect(goods + shipping + handling + fee + services - saved).toBe(total)
  // Orders made of others have no money of their own.
  if (madeBy) return expect([due, paidAt]).toEqual([nothing, undefined])
  const kept = (paidAt ? due.paid - returned.paid : 0) + due.balance - returned.balance
  const isAllBack = ['cancelled', 'expired', 'refunded', 'rejected', 'outbid', 'lost', 'withdrawn'].includes(stage)
  expect(kept).toBe(isAllBack ? 0 : paidAt ? total : due.balance)
  const moved = balanceOf(shopper).entries.filter(({ orderSn }) => orderSn === sn)
  expect(sum(moved.map(({ amount }) => amount))).toBe(returned.balance - due.balance)
}

test.each(['13800001111', '13912345678', '15000000123', '18616161616'])(
  '%s has orders in every state, and their money adds up',
  async (phone) => {
    const shopper = await signIn(phone)
    const { all } = ordersOf(shopper)
    expect(new Set(all.map(statusOf))).toEqual(new Set([undefined, ...Object.values(orderStatus)]))
    for (const order of all) expectSoundMoney(shopper, order)
    expect(balanceOf(shopper).total).toBeGreaterThanOrEqual(0)
  },
)

const onlyPieces = new Set(goods.filter(({ stock }) => stock === 1).map(({ pid }) => pid))
const shopGoods = goods.find(({ stock, auction, price }) => !auction && stock > 2 && price > 3000) as Goods

test('members have a past at any hour', async () => {
  for (let hours = 0; hours < 24 * 7; hours += 11) {
    market = useStandInBackEnd()
    market.ahead = hours * 60 * minute
    await signIn(`13800${10_001 + hours}1`)
    const { order_stat, auction_info } = await userGetPersonalInfo({})
    expect(order_stat).toEqual({ 10: 7, 30: 11, 50: 3, 60: 2 })
    expect(Math.min(auction_info[1], auction_info[2], auction_info[3])).toBeGreaterThan(0)
  }
})

const saving: Coupon = { id: 'x', name: '', value: 300, unit: '日元', minimum: 0, goesFor: 'goods', perShopper: 1, count: 1 }

/** Orders two pieces with a coupon and a part from the balance. */
async function order(phone = '13800001110') {
  const shopper = await signIn(phone)
  return inMarket(market, () => {
    balanceOf(shopper).add(100, '余额充值')
    giveCoupon(shopper, saving)
    const orders = ordersOf(shopper)
    const quote = orders.quote([{ goods: shopGoods, count: 2, services: noServices }], { usesCoupon: true, usesBalance: true })
    return { shopper, orders, made: orders.place(quote, { options: {}, request: 'a' }) }
  })
}
/** By EMS, which takes nearly everything. */
const sendHome = (orders: Orders, some: Order, coupon?: KeptCoupon, means: Means = {}) =>
  orders.send(some, {
    quote: quoteFreight(
      cargoOfOrders([some]),
      findWay('JP_EMS') as Way,
      {},
      { percent: 100 },
      { ...means, coupon: coupon?.coupon },
    ),
    coupon,
  })

const left = () => inMarket(market, () => findGoods(shopGoods.pid)?.stock)

test.each([
  ['13800001110', 60],
  ['13800001114', 75],
  ['13800001117', 90],
])('the warehouse keeps what %s has bought for %i days', async (phone, days) => {
  const { orders, made } = await order(phone)
  inMarket(market, () => orders.pay(made))
  await pass(5 * minute)
  await pass((days - 1) * day)
  const { deadline } = await orderGetDetailV2({ order_sn: made.sn })
  expect([made.stage, Math.round((Number(deadline) * 1000 - made.since) / minute)]).toEqual(['stored', (days * day) / minute])
  await pass(day)
  expect(made.stage).toBe('forfeited')
})

test('an order is bought, stored, sent home and received within minutes, and tells of each step', async () => {
  const { shopper, orders, made } = await order()
  expect(made.due).toEqual({ paid: made.bill.total - 100, balance: 100, points: 0 })
  inMarket(market, () => orders.pay(made))
  expect(await pass(0)).toMatchObject({ 10: 1, 30: 0 })
  expect(await pass(5 * minute)).toMatchObject({ 10: 0, 30: 1 })
  inMarket(market, () => sendHome(orders, made))
  expect(await pass(3 * minute)).toMatchObject({ 30: 0, 50: 1 })
  await pass(5 * minute)
  expect(made.stage).toBe('delivered')
  inMarket(market, () => orders.receive(made))
  expect(await pass(0)).toMatchObject({ 50: 0, 60: 1 })
  expect(await newsTitles()).toEqual([
    '包裹已签收',
    '包裹已送达',
    '包裹正在清关',
    '包裹已从日本寄出',
    '包裹已打包',
    '已收到发货申请',
    '商品已到达东京仓',
    '已向卖家买下',
    '付款成功',
  ])
  expect(activeValueOf(shopper).total).toBe(Math.ceil(made.bill.goods / 20))
  expectSoundMoney(shopper, made)
})

test('what the page of a first order lists adds up to what was paid', async () => {
  const shopper = await signIn('13800001110')
  const services = { ...noServices, pic_type: 1 }
  const made = inMarket(market, () => {
    const orders = ordersOf(shopper)
    return orders.place(orders.quote([{ goods: shopGoods, count: 1, services }]), { options: {}, request: 'a' })
  })
  const {
    value_add_service_list: [photos],
    ...order
  } = await orderGetDetailV2({ order_sn: made.sn })
  const yen = [
    order.pre_tax_price_jp,
    order.service_fee_jp,
    order.jp_shipping_fee_jp,
    order.trafficker_fee_jp,
    photos?.service_fee,
  ]
  expect(yen.reduce((sum, text) => sum + Number.parseInt(text ?? '', 10), 0)).toBe(Number(order.order_price_jp))
})

test('services of a first order are told at what they cost then, and come back with all that was added to them', async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const made = inMarket(market, () => {
    balanceOf(shopper).add(1200, '余额充值')
    const wanted = { goods: shopGoods, count: 1, services: { ...noServices, pic_type: 1 } }
    const placed = orders.place(orders.quote([wanted]), { options: {}, request: 'a' })
    orders.pay(placed)
    return placed
  })
  const { sn: order_sn, items } = made
  const goods_id = { order_goods_id: items[0]?.id ?? '' }
  const offer = await valueAddServiceGetConfigV1({ pid: shopGoods.pid, order_sn, ...goods_id, apply_bundle: false })
  expect(offer.pic_service_info?.service_list.slice(0, 2).map(({ price_jp }) => price_jp)).toEqual([180, 600])
  const vas_options = JSON.stringify(serviceOptions({ ...noServices, insurance_type: finestCare }))
  await payPayValueAddServicePic({ order_sn, ...goods_id, vas_options, use_balance_deduct: 1, pay_id: '1' })
  const namesOf = (order: Order) => servicesOf(order).map(({ service_name }) => service_name)
  expect(inMarket(market, () => namesOf(made))).toEqual(['出库返图', '稳途护PLUS 尊享'])
  inMarket(market, () => orders.refund(made))
  expect(inMarket(market, () => namesOf(made))).toEqual(['稳途护PLUS 尊享'])
  const { top_tips_desc } = await orderGetDetailV2({ order_sn })
  expect(top_tips_desc).toBe(`${inYen(made.bill.total)}已原路退回，1,200日元已退回余额`)
})

test('an order brings something once nobody gets it paid back any more', async () => {
  const { shopper, orders, made } = await order()
  const brought = () =>
    inMarket(market, () => [activeValueOf(shopper).total > 0, pointsOf(shopper).total > 0, coinsOf(shopper).changes.length])
  inMarket(market, () => orders.pay(made))
  expect(brought()).toEqual([false, false, 1])
  inMarket(market, () => orders.refund(made))
  const again = await order()
  inMarket(market, () => orders.pay(again.made))
  await pass(5 * minute)
  expect(brought()).toEqual([true, true, 2])
  expect(() => inMarket(market, () => orders.refund(again.made))).toThrow()
})

test('what is left of an order pays no freight for a seller who has nothing, and no coupon helps whose minimum it misses', async () => {
  const shopper = await signIn('13800001110')
  const sent = goods.filter(({ stock, auction, price, ...item }) => {
    const bought = { goods: { stock, auction, price, ...item }, count: 1, services: noServices }
    return stock > 0 && !auction && price > 500 && billOf([bought]).shipping > 0
  })
  const other = sent.find(({ seller }) => seller !== sent[0]?.seller) as Goods
  const [kept, gone] = [sent[0] as Goods, other].map((item) => ({ goods: item, count: 1, services: noServices })) as [
    Bought,
    Bought,
  ]
  inMarket(market, () => {
    const orders = ordersOf(shopper)
    giveCoupon(shopper, { ...saving, minimum: kept.goods.price + 1 })
    const made = orders.place(orders.quote([kept, gone], { usesCoupon: true }), { options: {}, request: 'a' })
    expect(made.bill.saved).toBe(saving.value)
    orders.pay(made)
    for (const item of made.items) item.isMissing = item.goods === gone.goods
    billAnew(made, shopper)
    expect(made.bill).toEqual(billOf([kept]))
    expectSoundMoney(shopper, made)
    expect(usableCoupons(shopper)).toHaveLength(1)
  })
})

test('the only piece of a seller is off the market while a member has it, and back after a refund', async () => {
  const shopper = await signIn('13800001111')
  const orders = ordersOf(shopper)
  inMarket(market, () => {
    const stocks = (order: Order) => order.items.map(({ goods }) => goods.stock)
    const only = orders.all.filter(({ items }) => items.every(({ goods: { pid } }) => findGoods(pid) && onlyPieces.has(pid)))
    const kept = only.filter(({ steps }) => steps.some(({ to }) => to === 'stored'))
    expect(kept.length).toBeGreaterThan(5)
    expect(kept.flatMap(stocks).filter(Boolean)).toEqual([])
    const paid = only.find(({ stage, hold }) => stage === 'paid' && !hold) as Order
    expect(stocks(paid)).toEqual([0])
    orders.refund(paid)
    expect(stocks(paid)).toEqual([1])
  })
})

test('what a shop has sold out is paid back, and the rest is bought', async () => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction }) => !auction && stock > 0)
  const gone = onSale.find((item) => isSoldOut({ goods: item }) && besides(item)) as Goods
  function besides({ seller }: Goods) {
    return onSale.find((item) => item.seller === seller && !isSoldOut({ goods: item }))
  }
  const bought = [gone, besides(gone) as Goods].map((item) => ({ goods: item, count: 1, services: noServices }))
  const orders = ordersOf(shopper)
  const [some, all] = inMarket(market, () =>
    (['buyRest', 'refundAll'] as const).map((whenMissing) => {
      market.sold.clear()
      const made = orders.place(orders.quote(bought), { options: { whenMissing }, request: whenMissing })
      orders.pay(made)
      return made
    }),
  ) as [Order, Order]
  await pass(5 * minute)
  expect([some.stage, all.stage]).toEqual(['stored', 'refunded'])
  expect(some.returned.paid).toBeGreaterThanOrEqual(gone.price)
  for (const made of [some, all]) expectSoundMoney(shopper, made)
  expect(activeValueOf(shopper).total).toBe(Math.ceil(some.bill.goods / 20))
})

test.each([
  ['refundAll', ['refunded', 'refunded']],
  ['buyRest', ['bought', 'refunded']],
] as const)('of goods that came to be several orders one is sold out: %s', async (whenMissing, stages) => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction, presaleTime, price }) => stock && !auction && !presaleTime && price > 22_000)
  const gone = onSale.find((item) => isSoldOut({ goods: item }) && beside(item)) as Goods
  function beside({ seller }: Goods) {
    return onSale.find((item) => item.seller === seller && !isSoldOut({ goods: item }))
  }
  const orders = ordersOf(shopper)
  inMarket(market, () => {
    const bought = [beside(gone) as Goods, gone].map((item) => ({ goods: item, count: 1, services: noServices }))
    orders.pay(orders.place(orders.quote(bought), { options: { isByParcel: true, whenMissing }, request: 'a' }))
  })
  const [second, first] = orders.all as [Order, Order]
  expect(second.items[0]?.goods).toBe(gone)
  await pass(minute)
  expect([first.stage, second.stage]).toEqual(stages)
  for (const made of [first, second]) expectSoundMoney(shopper, made)
})

test('goods that are too dear for one parcel become several orders once they are paid, for the same money', async () => {
  const shopper = await signIn('13800001110')
  const dear = goods.find(
    ({ stock, auction, price, presaleTime }) => stock > 3 && !auction && !presaleTime && price > 15_000,
  ) as Goods
  inMarket(market, () => {
    const orders = ordersOf(shopper)
    balanceOf(shopper).add(1000, '余额充值')
    const wanted = { goods: dear, count: 4, services: { ...noServices, pic_type: 1 } }
    giveCoupon(shopper, { ...saving, minimum: dear.price * 4 })
    const quote = orders.quote([wanted], { usesBalance: true, usesCoupon: true })
    const made = orders.place(quote, { options: { isByParcel: true }, request: 'a' })
    const { due, bill } = made
    orders.pay(made)
    const all = orders.all
    expect(all.length).toBeGreaterThan(1)
    for (const one of all) if (one.items[0]?.count !== 1) expect(toYuan(one.bill.total)).toBeLessThanOrEqual(2000)
    expect(sum(all.map(({ items }) => sum(items.map(({ count }) => count))))).toBe(4)
    expect(sum(all.map((one) => one.bill.total))).toBe(bill.total)
    expect(sum(all.map((one) => one.due.paid))).toBe(due.paid)
    for (const one of [...all]) {
      expect(usableCoupons(shopper)).toHaveLength(0)
      orders.refund(one)
    }
    expect(usableCoupons(shopper)).toHaveLength(1)
    expect([sum(all.map(({ returned }) => returned.paid)), balanceOf(shopper).total]).toEqual([due.paid, 1000])
  })
})

test('of several orders that were paid together, each pays for its own way and keeps its share of the coupon', async () => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction, presaleTime }) => stock > 0 && !auction && !presaleTime)
  const dearest = onSale.filter(({ siteId }) => siteId === siteIds.surugaya).sort((a, b) => b.price - a.price)
  const dear = dearest.filter(({ seller }) => seller === dearest[0]?.seller).slice(0, 2)
  const kept = onSale.find((item) => item.price < 5000 && domesticShipping(item)) as Goods
  const gone = onSale.find(({ seller, pid }) => seller === kept.seller && pid !== kept.pid) as Goods
  inMarket(market, () => {
    const orders = ordersOf(shopper)
    const wanted = [kept, gone, ...dear].map((item) => ({ goods: item, count: 1, services: noServices }))
    giveCoupon(shopper, { ...saving, value: 3000, minimum: 90_000 })
    const made = orders.place(orders.quote(wanted, { usesCoupon: true }), { options: { isByParcel: true }, request: 'a' })
    orders.pay(made)
    const { saved } = made.bill
    expect([made.items.length, saved > 0 && saved < 3000]).toEqual([2, true])
    for (const item of made.items) item.isMissing = item.goods === gone
    billAnew(made, shopper)
    expect(made.bill.saved).toBe(Math.round((saved * kept.price) / (kept.price + gone.price)))
    expect(usableCoupons(shopper)).toHaveLength(0)
    const handling = orders.all.map(({ bill }) => bill.handling)
    expect([made.bill.handling, sum(handling)]).toEqual([0, billOf(wanted).handling])
    expectSoundMoney(shopper, made)
    orders.refund(made)
  })
  await pass(5 * minute)
  const reasons = inMarket(market, () => coinsOf(shopper).changes.map(({ reason }) => reason))
  expect(reasons).toEqual(['完成一笔订单', '新人礼'])
})

test('of several orders that were paid together, only those with goods that others want, too, wait for these others', async () => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction, presaleTime }) => stock > 0 && !auction && !presaleTime)
  const joinable = onSale.find((item) => canJoin(item) && item.price < 9000) as Goods
  const dear = onSale.find(({ stock, price, seller }) => stock > 1 && price > 22_000 && seller !== joinable.seller) as Goods
  inMarket(market, () => {
    const orders = ordersOf(shopper)
    const wanted = [joinable, dear].map((item, place) => ({ goods: item, count: place + 1, services: noServices }))
    const options = { isByParcel: true, isJoined: true }
    const made = orders.place(orders.quote(wanted, { isJoined: true }), { options, request: 'a' })
    orders.pay(made)
    expect(orders.all.map(({ items: [item], options }) => [item?.goods, options.isJoined])).toEqual([
      [dear, false],
      [dear, false],
      [joinable, true],
    ])
  })
})

test('large goods are bought without services: those that were paid for come back, and none are charged the next time', async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const wanted = { goods: sampleNamed('大件商品'), count: 1, services: { ...noServices, pic_type: 2 } }
  const made = inMarket(market, () => orders.place(orders.quote([wanted]), { options: {}, request: 'a' }))
  inMarket(market, () => orders.pay(made))
  expect([made.hold?.kind, made.bill.services]).toEqual(['large', 540])
  await orderConfirmLargeGoodsPurchase({ order_sn: made.sn, can_purchase: 1 })
  expect([made.bill.services, made.returned.paid]).toEqual([0, 540])
  expectSoundMoney(shopper, made)
  expect(inMarket(market, () => orders.quote([wanted]).bill.services)).toBe(0)
})

test('orders that were merged lie by themselves again, with all that has paid for their way, until the parcel is packed', async () => {
  const { shopper, orders, made } = await order()
  inMarket(market, () => orders.pay(made))
  const other = inMarket(market, () => {
    const second = orders.place(orders.quote([{ goods: shopGoods, count: 1, services: noServices }]), {
      options: {},
      request: 'b',
    })
    orders.pay(second)
    return second
  })
  await pass(5 * minute)
  const before = [pointsOf(shopper).total, balanceOf(shopper).total, usableCoupons(shopper).length]
  const merged = inMarket(market, () => {
    pointsOf(shopper).add(300, '每日签到')
    balanceOf(shopper).add(400, '余额充值')
    giveCoupon(shopper, { ...saving, id: 'way', goesFor: 'shipping' })
    const whole = orders.combine([made, other])
    const parcel = sendHome(orders, whole, usableCoupons(shopper)[0], { points: 300, balance: 400 })
    expect(parcel.due).toMatchObject({ balance: 400, points: 300 })
    expect([pointsOf(shopper).total, balanceOf(shopper).total, usableCoupons(shopper).length]).toEqual(before)
    return whole
  })
  expect(() => orders.refund(made)).toThrow(merged.sn)
  expect(await pass(0)).toMatchObject({ 30: 1 })
  inMarket(market, () => orders.undoCombine(merged))
  expect([pointsOf(shopper).total, balanceOf(shopper).total]).toEqual([Number(before[0]) + 300, Number(before[1]) + 400])
  expect(inMarket(market, () => usableCoupons(shopper))).toHaveLength(Number(before[2]) + 1)
  expect(await pass(0)).toMatchObject({ 30: 2, 50: 0 })
})

test('a part of a split order knows what was paid for it, also once it lies in a merged one', async () => {
  const { orders, made } = await order()
  inMarket(market, () => orders.pay(made))
  await pass(5 * minute)
  const [part, other] = inMarket(market, () => {
    const bills = dividedBill(made.bill, [1, 1])
    return orders.split(
      made,
      bills.map((bill) => ({ items: made.items, bill })),
    )
  }) as [Order, Order]
  const before = await orderGetDetailV2({ order_sn: part.sn })
  inMarket(market, () => orders.combine([part, other]))
  const { pay_amount_jp } = await orderGetDetailV2({ order_sn: part.sn })
  expect([pay_amount_jp, Number(pay_amount_jp) > 0]).toEqual([before.pay_amount_jp, true])
})

test.each<[how: string, status: number, end: (made: Awaited<ReturnType<typeof order>>) => unknown]>([
  ['expires unpaid', expired, () => pass(day)],
  ['is cancelled', cancelled, ({ orders, made }) => orders.cancel(made)],
  [
    'is refunded before anybody has bought it',
    refunded,
    ({ orders, made }) => {
      orders.pay(made)
      orders.refund(made)
    },
  ],
])('an order that %s leaves everything as it was before', async (_, status, end) => {
  const before = left()
  const begun = await order()
  expect(left()).toBe(Number(before) - 2)
  expect(usableCoupons(begun.shopper)).toHaveLength(0)
  await inMarket(market, () => end(begun))
  expect(statusOf(begun.made)).toBe(status)
  expectSoundMoney(begun.shopper, begun.made)
  const { sn: order_sn, paidAt, due } = begun.made
  expect((await orderGetDetailV2({ order_sn })).pay_amount_jp).toBe(String(paidAt ? due.paid : 0))
  expect(left()).toBe(before)
  expect(usableCoupons(begun.shopper)).toHaveLength(1)
  expect(activeValueOf(begun.shopper).total).toBe(0)
})

test('one piece is sent to the warehouse for what its page says, also at the price that ends an auction', () => {
  const differing = goods.filter((item) => {
    const bought = { goods: item, count: 1, services: noServices, price: item.auction?.buyNowPrice }
    return billOf([bought]).shipping !== domesticShipping(item)
  })
  expect(differing.map(({ pid }) => pid)).toEqual([])
})
