import { expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { noServices } from '~/api/checkout/serviceKinds'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { orderStatus } from '../../../src/api/orders/status.ts'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { sampleNamed } from '../../catalogue/detail/samples/index.ts'
import type { ShippingRoute } from '../../catalogue/freight/objections.ts'
import { findGoods, type Goods, goods } from '../../catalogue/goods.ts'
import { billOf, goodsPrice } from '../../catalogue/prices/bill.ts'
import { domesticShipping } from '../../catalogue/prices/fees.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { day, minute } from '../../catalogue/time.ts'
import { coinsOf } from '../activities/coins.ts'
import { balanceOf } from '../balance.ts'
import { messagesOf } from '../messages/index.ts'
import { giveCoupon, type OwnedCoupon, usableCoupons } from '../rewards/coupons.ts'
import { activeValueOf } from '../rewards/membership.ts'
import { pointsOf } from '../rewards/points.ts'
import { isSoldOut } from './course.ts'
import { ordersOf } from './index.ts'
import type { Orders } from './Orders.ts'
import { type Order, statusOf } from './order.ts'
import { cargoOfOrders } from './shipping/cargo.ts'
import { findRoute, type Means, quoteFreight } from './shipping/freight.ts'
import { expectSoundMoney, market, openMarket, passTime, saving, shopGoods, signIn } from './testing.ts'
import { divideBill } from './together/joining.ts'

const { cancelled, expired, refunded } = orderStatus

const messageTitles = async () => (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).map(({ title }) => title)

test.each(['13800001111', '13912345678', '15000000123', '18616161616', '13800001117'])(
  '%s has orders in every state, and their amounts add up',
  async (phone) => {
    const shopper = await signIn(phone)
    const { all } = ordersOf(shopper)
    const reached = new Set(all.map(statusOf))
    const missing = Object.entries({ ...orderStatus, bid: undefined }).filter(([, code]) => !reached.has(code))
    expect(missing).toEqual([])
    expectSoundMoney(shopper)
    expect(balanceOf(shopper).total).toBeGreaterThanOrEqual(0)
  },
)

const onlyPieces = new Set(goods.filter(({ stock }) => stock === 1).map(({ pid }) => pid))

test('members start with the same orders at any hour, and with auctions', async () => {
  const counts = new Set<string>()
  for (let hours = 0; hours < 24 * 7; hours += 11) {
    openMarket()
    market.ahead = hours * 60 * minute
    await signIn(`13800${10_001 + hours}1`)
    const { order_stat, auction_info } = await userGetPersonalInfo({})
    counts.add(JSON.stringify(order_stat))
    const shownCounts = [...Object.values(order_stat), auction_info[1], auction_info[2], auction_info[3]]
    expect(Math.min(...shownCounts.map(Number))).toBeGreaterThan(0)
  }
  expect([...counts]).toHaveLength(1)
})

async function order(phone = '13800001110') {
  const shopper = await signIn(phone)
  return runInMarket(market, () => {
    balanceOf(shopper).add(100, '余额充值')
    giveCoupon(shopper, saving)
    const orders = ordersOf(shopper)
    const quote = orders.quote([{ goods: shopGoods, count: 2, services: noServices }], { usesCoupon: true, usesBalance: true })
    return { shopper, orders, made: orders.place(quote, { options: {} }) }
  })
}
/** Ships an order by EMS, which takes nearly all goods. */
const sendHome = (orders: Orders, some: Order, coupon?: OwnedCoupon, means: Means = {}) =>
  orders.ship(some, {
    quote: quoteFreight(
      cargoOfOrders([some]),
      findRoute('JP_EMS') as ShippingRoute,
      {},
      { percent: 100 },
      { ...means, coupon: coupon?.coupon },
    ),
    coupon,
  })

const left = () => runInMarket(market, () => findGoods(shopGoods.pid)?.stock)

test.each([
  ['13800001110', 60],
  ['13800001114', 75],
  ['13800001117', 90],
])('the warehouse stores goods of %s for %i days, and sends two warnings', async (phone, days) => {
  const { shopper, orders, made } = await order(phone)
  const warnings = () =>
    messagesOf(shopper).filter(({ title, content }) => title.includes('即将到期') && content.includes(shopGoods.nameZh)).length
  runInMarket(market, () => orders.pay(made))
  await passTime(5 * minute)
  await passTime((days - 8) * day)
  expect(warnings()).toBe(0)
  await passTime(day)
  expect([warnings(), (await orderGetDetailV2({ order_sn: made.sn })).top_tips_desc]).toEqual([1, '存储期不足7天，请尽快发货'])
  await passTime(6 * day)
  expect(warnings()).toBe(2)
  const { deadline } = await orderGetDetailV2({ order_sn: made.sn })
  expect([made.stage, Math.round((Number(deadline) * 1000 - made.stageStartedAt) / minute)]).toEqual([
    'stored',
    (days * day) / minute,
  ])
  await passTime(day)
  expect(made.stage).toBe('forfeited')
})

test('an order is bought, stored, shipped and received within minutes, with a message each time', async () => {
  const { shopper, orders, made } = await order()
  expect(made.due).toEqual({ paid: made.bill.total - 100, balance: 100, points: 0 })
  runInMarket(market, () => orders.pay(made))
  expect(await passTime(0)).toMatchObject({ 10: 1, 30: 0 })
  expect(await passTime(5 * minute)).toMatchObject({ 10: 0, 30: 1 })
  runInMarket(market, () => sendHome(orders, made))
  expect(await passTime(3 * minute)).toMatchObject({ 30: 0, 50: 1 })
  await passTime(5 * minute)
  expect(made.stage).toBe('delivered')
  runInMarket(market, () => orders.receive(made))
  expect(await passTime(0)).toMatchObject({ 50: 0, 60: 1 })
  expect(await messageTitles()).toEqual([
    '包裹已签收',
    '包裹已送达',
    '包裹正在清关',
    '包裹已从日本寄出',
    '包裹已打包',
    '已收到发货申请',
    '商品已入库',
    '已向卖家买下',
    '付款成功',
  ])
  expect(activeValueOf(shopper).total).toBe(Math.ceil(made.bill.goods / 20))
  expectSoundMoney(shopper)
})

test('a pre-order stays with its seller until the date shown at the checkout', async () => {
  const orders = ordersOf(await signIn('13800001110'))
  const goods = sampleNamed('预售')
  const made = runInMarket(market, () => {
    const order = orders.place(orders.quote([{ goods, count: 1, services: noServices }]), { options: {} })
    orders.pay(order)
    return order
  })
  const { order_goods_list } = await orderGetDetailV2({ order_sn: made.sn })
  expect(order_goods_list[0]?.presale_time).toMatch(/^\d{4}年\d+月下旬$/)
  const left = (goods.shipsFrom ?? 0) - Date.now()
  await passTime(left - day)
  expect(made.stage).toBe('bought')
  await passTime(day)
  expect(made.stage).toBe('stored')
})

test("an order earns points, coins and activity only once it can't be refunded", async () => {
  const { shopper, orders, made } = await order()
  const brought = () =>
    runInMarket(market, () => [activeValueOf(shopper).total > 0, pointsOf(shopper).total > 0, coinsOf(shopper).changes.length])
  runInMarket(market, () => orders.pay(made))
  expect(brought()).toEqual([false, false, 1])
  runInMarket(market, () => orders.refund(made))
  const again = await order()
  runInMarket(market, () => orders.pay(again.made))
  await passTime(5 * minute)
  expect(brought()).toEqual([true, true, 2])
  expect(() => runInMarket(market, () => orders.refund(again.made))).toThrow()
})

test("a seller's only piece is off sale while a member has it, until a refund", async () => {
  const shopper = await signIn('13800001111')
  const orders = ordersOf(shopper)
  runInMarket(market, () => {
    const stocks = (order: Order) => order.items.map(({ goods }) => goods.stock)
    const only = orders.all.filter(({ items }) => items.every(({ goods: { pid } }) => findGoods(pid) && onlyPieces.has(pid)))
    const kept = only.filter(({ history }) => history.some(({ to }) => to === 'stored'))
    expect(kept.length).toBeGreaterThan(5)
    expect(kept.flatMap(stocks).filter(Boolean)).toEqual([])
    const paid = only.find(({ stage, hold }) => stage === 'paid' && !hold) as Order
    expect(stocks(paid)).toEqual([0])
    orders.refund(paid)
    expect(stocks(paid)).toEqual([1])
  })
})

test('sold-out goods are refunded, and the rest is bought or refunded as chosen', async () => {
  const shopper = await signIn('13800001110')
  const onSale = goods.filter(({ stock, auction }) => !auction && stock > 0)
  const gone = onSale.find((item) => isSoldOut({ goods: item }) && besides(item)) as Goods
  function besides({ seller }: Goods) {
    return onSale.find((item) => item.seller === seller && !isSoldOut({ goods: item }))
  }
  const bought = [gone, besides(gone) as Goods].map((item) => ({
    goods: item,
    count: 1,
    services: noServices,
    hasMessage: item === gone,
  }))
  const orders = ordersOf(shopper)
  const [some, all] = runInMarket(market, () =>
    (['buyRest', 'refundAll'] as const).map((whenMissing) => {
      market.sold.clear()
      giveCoupon(shopper, { ...saving, minimum: goodsPrice(bought) })
      const made = orders.place(orders.quote(bought, { usesCoupon: true }), { options: { whenMissing } })
      orders.pay(made)
      return made
    }),
  ) as [Order, Order]
  await passTime(5 * minute)
  expect([some.stage, all.stage]).toEqual(['stored', 'refunded'])
  const [line] = (await orderGetDetailV2({ order_sn: all.sn })).order_goods_list
  expect(line?.stockout_info).toContain('已售罄')
  expect([some, all].map(({ bill }) => bill.saved)).toEqual([saving.value, saving.value])
  const refunds = [
    [some.due.paid - some.bill.total, '200日元留言服务费不退，其余商品继续代购'],
    [all.due.paid - 200, '优惠券已退回，200日元留言服务费不退'],
  ] as const
  const contents = messagesOf(shopper).map(({ content }) => content)
  for (const [yen, rest] of refunds)
    expect(contents).toContainEqual(
      expect.stringContaining(`${gone.nameZh}已售罄，${inYen(yen)}已原路退回（3个工作日内到账），${rest}。`),
    )
  expect(contents).toContain(`卖家发货后，商品会先到东京仓。<br>${besides(gone)?.nameZh}`)
  expectSoundMoney(shopper)
  expect(activeValueOf(shopper).total).toBe(Math.ceil(some.bill.goods / 20))
})

test("undoing a merge separates the orders, and returns the freight's points, balance and coupon", async () => {
  const { shopper, orders, made } = await order()
  runInMarket(market, () => orders.pay(made))
  const other = runInMarket(market, () => {
    const second = orders.place(orders.quote([{ goods: shopGoods, count: 1, services: noServices }]), {
      options: {},
    })
    orders.pay(second)
    return second
  })
  await passTime(5 * minute)
  const totalsBefore = [pointsOf(shopper).total, balanceOf(shopper).total, usableCoupons(shopper).length]
  const merged = runInMarket(market, () => {
    pointsOf(shopper).add(300, '每日签到')
    balanceOf(shopper).add(400, '余额充值')
    giveCoupon(shopper, { ...saving, id: 'way', goesFor: 'shipping' })
    const whole = orders.combine([made, other])
    const parcel = sendHome(orders, whole, usableCoupons(shopper)[0], { points: 300, balance: 400 })
    expect(parcel.due).toMatchObject({ balance: 400, points: 300 })
    expect([pointsOf(shopper).total, balanceOf(shopper).total, usableCoupons(shopper).length]).toEqual(totalsBefore)
    return whole
  })
  expect(() => orders.refund(made)).toThrow(merged.sn)
  expect(await passTime(0)).toMatchObject({ 30: 1 })
  runInMarket(market, () => orders.undoCombine(merged))
  expect([pointsOf(shopper).total, balanceOf(shopper).total]).toEqual([
    Number(totalsBefore[0]) + 300,
    Number(totalsBefore[1]) + 400,
  ])
  expect(runInMarket(market, () => usableCoupons(shopper))).toHaveLength(Number(totalsBefore[2]) + 1)
  expect(await passTime(0)).toMatchObject({ 30: 2, 50: 0 })
})

test('a part of a split order shows its price, even after it was merged', async () => {
  const { orders, made } = await order()
  runInMarket(market, () => orders.pay(made))
  await passTime(5 * minute)
  const [part, other] = runInMarket(market, () => {
    const bills = divideBill(made.bill, [made.items, made.items])
    return orders.split(
      made,
      bills.map((bill) => ({ items: made.items, bill })),
    )
  }) as [Order, Order]
  const orderBefore = await orderGetDetailV2({ order_sn: part.sn })
  runInMarket(market, () => orders.combine([part, other]))
  const { pay_amount_jp } = await orderGetDetailV2({ order_sn: part.sn })
  expect([pay_amount_jp, Number(pay_amount_jp) > 0]).toEqual([orderBefore.pay_amount_jp, true])
})

test.each<[how: string, status: number, end: (made: Awaited<ReturnType<typeof order>>) => unknown]>([
  ['expires unpaid', expired, () => passTime(day)],
  ['is cancelled', cancelled, ({ orders, made }) => orders.cancel(made)],
  [
    'is refunded before the purchase',
    refunded,
    ({ orders, made }) => {
      orders.pay(made)
      orders.refund(made)
    },
  ],
])('an order that %s returns its stock, coupon and money', async (_, status, end) => {
  const stockBefore = left()
  const purchase = await order()
  expect(left()).toBe(Number(stockBefore) - 2)
  expect(usableCoupons(purchase.shopper)).toHaveLength(0)
  await runInMarket(market, () => end(purchase))
  expect(statusOf(purchase.made)).toBe(status)
  expectSoundMoney(purchase.shopper)
  const { sn: order_sn, paidAt, due } = purchase.made
  expect((await orderGetDetailV2({ order_sn })).pay_amount_jp).toBe(String(paidAt ? due.paid : 0))
  expect(left()).toBe(stockBefore)
  expect(usableCoupons(purchase.shopper)).toHaveLength(1)
  expect(activeValueOf(purchase.shopper).total).toBe(0)
})

test("an item's shipping to the warehouse costs what its page says, even at the buy-now price", () => {
  const differing = goods.filter((item) => {
    const bought = { goods: item, count: 1, services: noServices, price: item.auction?.buyNowPrice }
    return billOf([bought]).shipping !== domesticShipping(item)
  })
  expect(differing.map(({ pid }) => pid)).toEqual([])
})
