import { expect, test } from 'vitest'
import { insuranceCodes, noServices } from '~/api/checkout/serviceKinds'
import { ApiRequest } from './apiRequest.ts'
import { auctionAt, isAuction } from './catalogue/auctions.ts'
import { inMarket } from './catalogue/currentMarket.ts'
import { findGoods, type Goods, goods } from './catalogue/goods.ts'
import { billOf } from './catalogue/prices/bill.ts'
import { coupons } from './catalogue/prices/coupons.ts'
import { domesticShipping } from './catalogue/prices/fees.ts'
import { type Random, randomFrom } from './catalogue/random.ts'
import { day, minute } from './catalogue/time.ts'
import { Refusal } from './endpoint.ts'
import { user } from './endpoints/account/account.ts'
import { moneyRecord } from './endpoints/orders/records/money.ts'
import { balance } from './endpoints/payment/balance.ts'
import { payer } from './endpoints/payment/pay.ts'
import { Market, type Shopper } from './market.ts'
import { balanceOf, reasons } from './people/balance.ts'
import { ordersOf } from './people/orders/index.ts'
import { asOrdered, isReadyToPack, type Order, type OrderItem, ownOrder, reachedAt, rootOrder } from './people/orders/order.ts'
import { cargoOfOrders } from './people/orders/shipping/cargo.ts'
import { findWay, quoteFreight } from './people/orders/shipping/freight.ts'
import { complain } from './people/orders/warehouse/complaints.ts'
import { discardFee } from './people/orders/warehouse/discards.ts'
import { reweighFee } from './people/orders/warehouse/reweighing.ts'
import { paidServicesOf, payForService } from './people/orders/warehouse/services.ts'
import { splitPlanOf } from './people/orders/warehouse/splitPlan.ts'
import { splitFee, splittable } from './people/orders/warehouse/splits.ts'
import { giveCoupon } from './people/rewards/coupons.ts'
import { pointsOf } from './people/rewards/points.ts'

/** How many pieces of each goods there were before anybody bought. */
const pieces = new Map(goods.map(({ pid, stock }) => [pid, stock]))
const forSale = goods.filter(({ stock, auction, price }) => !auction && stock > 0 && price < 5000).slice(0, 40)
/** Pairs of a cheap and a dear goods of one seller, which are too dear together for one parcel. */
const pairs = goods
  .filter(({ stock, auction, price }) => !auction && stock > 0 && price > 25_000 && price < 60_000)
  .flatMap((dear) => {
    const cheap = goods.find((one) => one.seller === dear.seller && !one.auction && one.price < 9000 && domesticShipping(one))
    return cheap?.stock ? [[cheap, dear]] : []
  })
  .slice(0, 12)
const auctions = goods
  .filter(isAuction)
  .filter(({ stock }) => stock > 0)
  .sort((a, b) => auctionAt(a).endsAt - auctionAt(b).endsAt)
  .slice(0, 12)

/**
 * Everything that shoppers do with their money. The test does these things at random moments and in random order. When the marketplace
 * refuses one, nothing may have changed.
 */
const deeds: Record<string, (shopper: Shopper, random: Random) => void> = {
  buy(shopper, random) {
    const orders = ordersOf(shopper)
    const item = findGoods(random.oneOf(forSale).pid)
    if (!item?.stock) return
    const price = random.percent(10) ? Math.round(item.price * 0.7) : undefined
    const bought = [{ goods: item, count: random.whole(1, Math.min(2, item.stock)), services: noServices, price }]
    const choices = { usesBalance: random.percent(60), usesCoupon: random.percent(40) }
    const options = { whenMissing: random.oneOf(['buyRest', 'refundAll'] as const) }
    orders.place(orders.quote(bought, choices), { options, request: random.digits(9) })
  },
  buySeveral(shopper, random) {
    const orders = ordersOf(shopper)
    const onSale = random.oneOf(pairs).filter(({ stock }) => stock > 0)
    if (!onSale.length) return
    const insurance_type = random.oneOf([0, insuranceCodes.good, insuranceCodes.finest])
    const services = { ...noServices, insurance_type, pic_type: random.whole(0, 2) }
    const bought = onSale.map((item) => ({ goods: item, count: random.whole(1, Math.min(3, item.stock)), services }))
    const options = { isByParcel: true, whenMissing: random.oneOf(['buyRest', 'refundAll'] as const) }
    const choices = { usesBalance: random.percent(60), usesCoupon: random.percent(40) }
    orders.pay(orders.place(orders.quote(bought, choices), { options, request: random.digits(9) }))
    // Whoever sees that he has got several orders may cancel one of them.
    if (random.percent(30)) orders.refund(random.oneOf(orders.all.slice(0, 2)))
  },
  bid(shopper, random) {
    const orders = ordersOf(shopper)
    const item = random.oneOf(auctions)
    const { price, step, endsAt, hasEnded } = auctionAt(item)
    if (hasEnded || !findGoods(item.pid)?.stock) return
    const isBuyNow = Boolean(item.auction.buyNowPrice) && random.percent(30)
    const offered = isBuyNow ? Number(item.auction.buyNowPrice) : price + step * random.whole(1, 9)
    const bid = { goods: item, price: offered, isBuyNow, endsAt }
    const bought = [{ goods: item, count: 1, services: noServices, price: offered }]
    const choices = { usesBalance: true, usesCoupon: true }
    const order = orders.place(orders.quote(bought, choices, bid), { bid, options: {}, request: random.digits(9) })
    if (random.percent(80)) orders.pay(order)
  },
  pay: withAny((order, shopper) => ordersOf(shopper).pay(order)),
  cancel: withAny((order, shopper) => ordersOf(shopper).cancel(order)),
  withdraw: withAny((order, shopper) => ordersOf(shopper).withdraw(order)),
  refund: withAny((order, shopper) => ordersOf(shopper).refund(order)),
  merge(shopper, random) {
    const orders = ordersOf(shopper)
    const stored = orders.all.filter(({ stage, within }) => stage === 'stored' && !within)
    orders.combine([random.oneOf(stored), random.oneOf(stored)].filter(Boolean))
  },
  undoMerge: withAny((order, shopper) => ordersOf(shopper).undoCombine(order)),
  send: withAny((order, shopper, random) => {
    const way = findWay('JP_EMS')
    const means = { points: pointsOf(shopper).total, balance: random.percent(50) ? balanceOf(shopper).total : 0 }
    if (way) ordersOf(shopper).send(order, { quote: quoteFreight(cargoOfOrders([order]), way, {}, { percent: 100 }, means) })
  }),
  receive: withAny((order, shopper) => ordersOf(shopper).receive(order)),
  complain: withAny((order, shopper, random) => {
    complain(ordersOf(shopper), random.oneOf(order.items).id, { comment: random.digits(9), images: [], photoIds: [] })
  }),
  weighAgain: withAny(({ sn }, shopper) => payForService(reweighFee(ordersOf(shopper), { order_sn: sn }), shopper)),
  split: withAny(({ sn }, shopper) => {
    const order = splittable(ordersOf(shopper), sn)
    splitPlanOf(order).deal(2)
    payForService(splitFee(ordersOf(shopper), { order_sn: sn }), shopper)
  }),
  cutOff: withAny(({ sn }, shopper, random) => {
    const order = splittable(ordersOf(shopper), sn)
    const item = random.oneOf(order.items)
    splitPlanOf(order).cut(item, { price: random.whole(1, item.price), text: '配件', images: [random.digits(9)] })
    payForService(splitFee(ordersOf(shopper), { order_sn: sn }), shopper)
  }),
  throwAway: withAny(({ sn, items: [item] }, shopper, random) => {
    const application = { type: random.whole(1, 2), order_goods_id: item?.id, description_list: [{ desc: '盒子', count: 1 }] }
    payForService(discardFee(ordersOf(shopper), { order_sn: sn, discard_data: [application] }), shopper)
  }),
}

/** What shoppers do with their accounts. A payment that one has begun may arrive at any later time. */
const requests: Record<string, (call: ApiRequest, random: Random, begun: string[]) => void> = {
  charge(call, random, begun) {
    const asked = { charge_amount: String(random.whole(1, 50) * 100), pay_id: '1' }
    const payment = balance['/UserBalance/recharge']?.(asked, call) as { out_trade_id: string }
    begun.push(payment.out_trade_id)
  },
  arrive(call, random, begun) {
    const [out_trade_id] = begun.splice(random.whole(0, begun.length), 1)
    if (out_trade_id) payer['/Payer/pay']?.({ out_trade_id }, call)
  },
  takeOut: (call) => void balance['/UserBalance/applyRefund']?.({}, call),
  close: (call) => void user['/User/setDisable']?.({}, call),
}

function withAny(act: (order: Order, shopper: Shopper, random: Random) => void) {
  return (shopper: Shopper, random: Random) => {
    const { all } = ordersOf(shopper)
    // Most of what a shopper can do is possible only for a few minutes.
    if (all.length) act(random.oneOf(random.percent(50) ? all.slice(0, 4) : all), shopper, random)
  }
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

function expectSoundBooks(shopper: Shopper) {
  const { all } = ordersOf(shopper)
  const payables = all.flatMap((order) => [order, ...paidServicesOf(order), ...(order.parcel ? [order.parcel] : [])])
  for (const ledger of [balanceOf(shopper), pointsOf(shopper)]) expect(ledger.total).toBeGreaterThanOrEqual(0)
  for (const { due, returned } of payables)
    for (const part of ['paid', 'balance', 'points'] as const) {
      expect(returned[part]).toBeGreaterThanOrEqual(0)
      expect(returned[part]).toBeLessThanOrEqual(due[part])
    }
  for (const { bill, sn } of all) {
    const { goods, shipping, handling, fee, services, saved, total } = bill
    expect(goods + shipping + handling + fee + services - saved, sn).toBe(total)
  }
  const spent = sum(payables.map(({ due, returned }) => due.balance - returned.balance))
  const laidUp: string[] = [reasons.charge, reasons.refund]
  const charged = sum(balanceOf(shopper).entries.flatMap(({ amount, reason }) => (laidUp.includes(reason) ? amount : [])))
  expect(balanceOf(shopper).total).toBe(charged - spent)
}

const yenIn = (text: string | number) => Number(String(text).replace(/\D/g, ''))

/** What an order's page lists must add up to the price that it names. */
function expectSoundPages(shopper: Shopper) {
  const orders = ordersOf(shopper)
  for (const order of orders.all) {
    const page = moneyRecord(order, orders)
    const charges = [page.pre_tax_price_jp, page.service_fee_jp, page.jp_shipping_fee_jp, page.trafficker_fee_jp]
    const services = [page.goods_ask_jp, page.authenticate_jp, ...page.value_add_service_list.map((one) => one.service_fee)]
    const listed = sum([...charges, ...services].map(yenIn)) - yenIn(page.coupon_service_fee_jp)
    expect(listed, order.sn).toBe(yenIn(page.order_price_jp))
  }
}

const calledOff = ['cancelled', 'expired', 'refunded', 'rejected', 'outbid', 'lost', 'withdrawn']

/** Whether an order has lost some of its goods, and their price or services were paid back. Split orders may have lost them in their parts. */
const isCheaperSince = ({ stage, endedBy, items }: Order) =>
  stage === 'closed' || endedBy || items.some(({ isMissing, isPaidOut, discarded }) => isMissing || isPaidOut || discarded)

/**
 * Whatever is left of a purchase must cost at least what it would cost alone. Only what remains because a shop had sold out the rest may be
 * cheaper, since the shopper can't help that.
 */
function expectFairPrices(shopper: Shopper) {
  const bought = ordersOf(shopper).all.filter(({ madeBy, stage }) => !madeBy && !calledOff.includes(stage))
  for (const order of bought) {
    const { paidTogether, within } = order
    const together = (within?.madeBy === 'bundling' ? within.children : paidTogether?.orders) ?? [order]
    if (together.some(isCheaperSince)) continue
    const staying = together.filter((one) => bought.includes(one))
    const items = staying.flatMap((one) => one.items)
    const whole = items
      .filter((item, place) => items.findIndex(({ goods }) => goods === item.goods) === place)
      .map((item) => ({ ...asOrdered({ ...item, isServedByOther: false }), count: countOfGoods(items, item.goods) }))
    const alone = billOf(whole)
    for (const charge of ['goods', 'shipping', 'handling', 'fee', 'services'] as const)
      expect(sum(staying.map(({ bill }) => bill[charge])), `${charge} of ${order.sn}`).toBeGreaterThanOrEqual(alone[charge])
  }
}
const countOfGoods = (items: OrderItem[], wanted: Goods) => sum(items.map(({ goods, count }) => (goods === wanted ? count : 0)))

/** Whatever was merged travels as its own order says, and nothing is destroyed before it has lain in the warehouse for its own 60 days. */
function expectSoundStorage(shopper: Shopper) {
  const orders = ordersOf(shopper)
  const arrivedAt = (order: Order): number =>
    order.madeBy === 'splitting'
      ? arrivedAt(orders.wholeOf(order))
      : (reachedAt(order, 'stored') ?? reachedAt(rootOrder(order), 'stored') ?? 0)
  for (const order of orders.all) {
    if (order.madeBy === 'merging' && isReadyToPack(order))
      expect(cargoOfOrders([order]).pieces).toEqual(cargoOfOrders(order.children).pieces)
    if (order.stage === 'forfeited')
      for (const item of order.items)
        expect((reachedAt(order, 'forfeited') ?? 0) - arrivedAt(ownOrder(item, order)), order.sn).toBeGreaterThanOrEqual(60 * day)
  }
}

/** Whatever has been taken off sale must lie in exactly one order. */
function expectSoundStock({ sold }: Market, shoppers: Shopper[]) {
  const orders = shoppers.flatMap((shopper) => ordersOf(shopper).all)
  const isHeld = ({ madeBy, bid, stage, steps }: Order) =>
    !madeBy && !calledOff.includes(stage) && (!bid || bid.isBuyNow || steps.some(({ to }) => to === 'won'))
  const held = new Map<string, number>()
  // What was sold out when the service wanted to buy it is in the hands of others.
  const soldElsewhere = orders.flatMap(({ items, endedBy = [] }) => items.filter((item) => endedBy.includes(item)))
  for (const { goods, count } of [...orders.filter(isHeld).flatMap(({ items }) => items), ...soldElsewhere])
    held.set(goods.pid, (held.get(goods.pid) ?? 0) + count)
  for (const [pid, count] of sold) {
    expect(count, pid).toBe(held.get(pid) ?? 0)
    expect(count, pid).toBeLessThanOrEqual(pieces.get(pid) ?? 0)
  }
}

test.each([1, 2, 3, 4, 5, 6])('whatever two shoppers do, the books stay sound (%i)', (seed) => {
  const market = new Market()
  const random = randomFrom(`deeds ${seed}`)
  const enter = (phone: string) =>
    inMarket(market, () => {
      const { shopper, session } = market.signIn(phone)
      balanceOf(shopper).add(20_000, reasons.charge)
      pointsOf(shopper).add(400, '每日签到')
      for (const coupon of coupons) giveCoupon(shopper, coupon)
      return { shopper, call: new ApiRequest(market, session, new Map(), {}, '') }
    })
  let present = ['13800001110', '13800002220'].map(enter)
  const gone: Shopper[] = []
  const begun: string[] = []
  const names = [...Object.keys(deeds), ...Object.keys(requests)]
  let done = 0
  for (let step = 0; step < 300; step++) {
    market.ahead += random.percent(40) ? random.whole(0, 3) * minute : random.percent(3) ? 20 * day : 0
    inMarket(market, () => {
      const { shopper, call } = random.oneOf(present)
      for (const one of present) ordersOf(one.shopper).catchUp()
      const name = random.oneOf(names)
      try {
        deeds[name]?.(shopper, random)
        requests[name]?.(call, random, begun)
        done++
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
      }
      if (!call.visitor) gone.push(shopper)
      const shoppers = present.map((one) => one.shopper)
      for (const one of shoppers) {
        expectSoundBooks(one)
        expectSoundPages(one)
        expectFairPrices(one)
        expectSoundStorage(one)
      }
      expectSoundStock(market, [...new Set([...shoppers, ...gone])])
      for (const one of gone) expect(balanceOf(one).total).toBe(0)
    })
    present = present.map((one, place) => (one.call.visitor ? one : enter(`1390000${1000 + step}${place}0`)))
  }
  expect(done).toBeGreaterThan(50)
})

test("of two who are ready to pay more than all others, the one who offers most wins, and raising one's own bid buys once", () => {
  const market = new Market()
  const [first, second] = ['13800001110', '13800002220'].map((phone) => inMarket(market, () => market.signIn(phone).shopper)) as [
    Shopper,
    Shopper,
  ]
  // The walks before this may have taken so long that the first auction is over.
  const item = auctions.find((one) => auctionAt(one).endsAt - Date.now() > minute && !auctionAt(one).hasEnded)
  if (!item) throw new RangeError('no auction runs')
  const { endsAt } = auctionAt(item)
  const bid = (shopper: Shopper, share: number) => {
    const offered = { goods: item, price: item.auction.finalPrice * share, isBuyNow: false, endsAt }
    const orders = ordersOf(shopper)
    const quote = orders.quote([{ goods: item, count: 1, services: noServices, price: offered.price }])
    const order = orders.place(quote, { bid: offered, options: {}, request: String(share) })
    orders.pay(order)
    return order
  }
  const made = inMarket(market, () => [bid(first, 2), bid(first, 3), bid(second, 4)])
  market.ahead = endsAt - Date.now() + minute
  inMarket(market, () => {
    for (const shopper of [first, second]) ordersOf(shopper).catchUp()
  })
  expect(made.map(({ stage }) => stage)).toEqual(['withdrawn', 'lost', 'won'])
  const [, lower, higher] = made.map(({ items }) => items[0]?.price ?? 0)
  expect(higher).toBeGreaterThan(lower ?? 0)
  for (const { stage, due, returned } of made) if (stage !== 'won') expect(returned).toEqual(due)
})
