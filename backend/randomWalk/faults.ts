import { isDeepStrictEqual } from 'node:util'
import { type Goods, goods } from '../catalogue/goods.ts'
import { sum } from '../catalogue/lists.ts'
import { billOf, messagesPrice, type PurchaseItem } from '../catalogue/prices/bill.ts'
import { chosenServices } from '../catalogue/prices/services.ts'
import { day } from '../catalogue/time.ts'
import type { Market, Shopper } from '../market.ts'
import { coinMarketOf } from '../people/activities/coinMarket.ts'
import { coinsOf } from '../people/activities/coins.ts'
import { prizesOf } from '../people/activities/prizes.ts'
import { balanceOf, reasons } from '../people/balance.ts'
import { freePurchasesOf } from '../people/freebuy/index.ts'
import { ordersOf } from '../people/orders/index.ts'
import { type Payable, totalYen } from '../people/orders/money.ts'
import {
  asOrdered,
  isReadyToPack,
  type Order,
  type OrderItem,
  ownOrder,
  reachedAt,
  rootOrder,
  storedAt,
} from '../people/orders/order.ts'
import { cargoOfOrders } from '../people/orders/shipping/cargo.ts'
import { chargeYen } from '../people/orders/shipping/freight.ts'
import { debtsIn, shippingFeesOf } from '../people/orders/shipping/owedFees.ts'
import { paidServicesOf } from '../people/orders/warehouse/services.ts'
import { couponsOf } from '../people/rewards/coupons.ts'
import { pointsOf } from '../people/rewards/points.ts'

const calledOff: Order['stage'][] = ['cancelled', 'expired', 'refunded', 'rejected', 'outbid', 'lost', 'withdrawn']
const isAlive = ({ stage }: Order) => !calledOff.includes(stage)
const left = ({ due, returned }: Payable) => totalYen(due) - totalYen(returned)

/** The stock of each item before the walk. */
const pieces = new Map(goods.map(({ pid, stock }) => [pid, stock]))

type Faults = Generator<string | number | boolean | undefined>

export function* faultsOf(user: Shopper): Faults {
  const { all } = ordersOf(user)
  const parcels = all.flatMap(({ parcel }) => parcel ?? [])
  // Parts of split orders have shares of the whole order's payment.
  const paidOrders = all.filter(({ madeBy }) => madeBy !== 'splitting')
  const payables: Payable[] = [...paidOrders, ...all.flatMap(paidServicesOf), ...parcels]
  yield* refundFaults(payables)
  yield* balanceFaults(user, payables)
  yield* pointFaults(user, parcels)
  yield* couponFaults(user, [...all.filter(isAlive), ...parcels])
  for (const order of all) yield* faultsIn(order, user)
  yield* unfairPrices(all)
  yield* wishFaults(user, all)
}

function* refundFaults(payables: Payable[]): Faults {
  for (const { sn, due, returned } of payables)
    for (const part of ['paid', 'balance', 'points'] as const)
      yield (returned[part] < 0 || returned[part] > due[part]) && `${sn}: ${returned[part]} of ${due[part]} (${part}) came back`
}

function* balanceFaults(user: Shopper, payables: Payable[]): Faults {
  const balance = balanceOf(user)
  const reasonsWithoutOrder: string[] = [reasons.charge, reasons.refund, reasons.message]
  const charged = sum(balance.entries.map(({ amount, reason }) => (reasonsWithoutOrder.includes(reason) ? amount : 0)))
  const spent = sum(payables.map(({ due, returned }) => due.balance - returned.balance))
  yield balance.total < 0 && 'the balance is below 0'
  yield balance.total !== charged - spent && `the balance is ${balance.total}, not ${charged} - ${spent}`
}

function* pointFaults(user: Shopper, parcels: Payable[]): Faults {
  const points = pointsOf(user)
  const inFreight = -sum(points.entries.map(({ amount, reason }) => (reason.startsWith('国际运费') ? amount : 0)))
  yield points.total < 0 && 'there are less than 0 points'
  yield inFreight !== sum(parcels.map(({ due, returned }) => due.points - returned.points)) &&
    'points went elsewhere than in freight'
  yield coinsOf(user).balance < 0 && 'there are less than 0 coins'
}

function* couponFaults(user: Shopper, payables: Payable[]): Faults {
  for (const coupon of couponsOf(user)) {
    const holders = payables.filter(({ coupons }) => coupons.includes(coupon))
    const isUsed = Boolean(coupon.usedFor) && coupon.usedFor !== 'points' && !coupon.usedFor?.startsWith('an earlier')
    yield isUsed !== holders.length > 0 && `coupon ${coupon.id} (${coupon.usedFor}) is held by ${holders.map(({ sn }) => sn)}`
  }
}

function* wishFaults(user: Shopper, orders: Order[]): Faults {
  const { wishes, inReview, refused } = freePurchasesOf(user)
  const remaining = [...wishes.all, ...inReview.flatMap(({ items }) => items), ...orders.flatMap(({ items }) => items)]
  for (const { goods } of refused.flatMap(({ items }) => items))
    yield !remaining.some((one) => one.goods.page === goods.page) && `${goods.nameZh} was refused and is gone`
}

function* faultsIn(order: Order, user: Shopper): Faults {
  yield* billFaults(order)
  yield* paymentFaults(order)
  yield* warehouseFaults(order, user)
  yield* coverFaults(order)
  yield* freightFaults(order, user)
}

function* billFaults({ sn, bill }: Order): Faults {
  const { goods, shipping, handling, fee, services, saved, total } = bill
  yield goods + shipping + handling + fee + services - saved !== total && `the bill of ${sn} doesn't add up`
  yield Object.values(bill).some((yen) => yen < 0) && `${sn} costs less than nothing`
}

/** The parts of a split order have items of their own. */
const hasPayOut = ({ items, children }: Order): boolean => items.some((item) => item.isPaidOut) || children.some(hasPayOut)

/** What the service keeps of a payment. It keeps the price of messages to sellers, even if the order is called off. */
function keptYen(order: Order) {
  const { bill, stage, items, paidAt } = order
  if (isAlive(order)) return bill.total
  return paidAt && (stage === 'refunded' || stage === 'rejected') ? messagesPrice(items) : 0
}

function* paymentFaults(order: Order): Faults {
  const { sn, stage, madeBy, paidAt } = order
  if (madeBy || stage === 'unpaid' || !(paidAt || isAlive(order))) return
  const yen = left(order)
  const kept = keptYen(order)
  yield (hasPayOut(order) ? yen > kept : yen !== kept) && `${yen} yen stay for ${sn}, not ${kept}`
}

function* warehouseFaults(order: Order, user: Shopper): Faults {
  const { sn, stage, items, madeBy, closeReason } = order
  if (stage === 'forfeited')
    for (const item of items)
      yield (reachedAt(order, 'forfeited') ?? 0) - arrivedAt(ownOrder(item, order), user) < 60 * day &&
        `${sn} was destroyed early`
  if (madeBy === 'merging' && isReadyToPack(order) && !closeReason) {
    const apart = cargoOfOrders(order.children)
    yield !isDeepStrictEqual(cargoOfOrders([order]).pieces, apart.pieces) && `${sn} travels otherwise than its orders would`
  }
}

/** Checks orders with a single item, since only there is the cover's share known. */
function* coverFaults(order: Order): Faults {
  const [item, anotherItem] = order.items
  if (!item?.isPaidOut || !item.complaint?.isAboutWay || anotherItem || order.madeBy || item.discarded) return
  const price = item.price * item.count
  const promised = rootOrder(order).parcel?.quote.isInsured ? price : Math.min(price, coverOf(item))
  const paid = item.covered.yen
  yield (paid > promised || (paid < promised && left(order) > 0)) && `cover paid ${paid} yen for ${order.sn}, not ${promised}`
}

function* freightFaults(order: Order, user: Shopper): Faults {
  const { sn, parcel } = order
  if (!parcel) return
  const { quote, due } = parcel
  yield sum(quote.charges.map(({ yen }) => yen)) !== quote.total && `the freight bill of ${sn} doesn't add up`
  yield quote.total !== quote.saved + totalYen(due) &&
    `${totalYen(due)} yen were paid for the freight of ${sn}, not ${quote.total}`
  yield chargeYen(quote, 'owedShipping') !== sum(shippingFeesOf(order).map(({ yen }) => yen)) && `${sn} owed something else`
  const debt = chargeYen(quote, 'owedOther')
  yield debt && debt !== sum(debtsIn(user, parcel.sn).map(({ yen }) => yen)) && `${sn} has paid other debts`
}

const coverOf = ({ services }: OrderItem) => sum(chosenServices(services).map(({ covers = 0 }) => covers))

const arrivedAt = (order: Order, user: Shopper): number =>
  order.madeBy === 'splitting' ? arrivedAt(ordersOf(user).wholeOf(order), user) : (storedAt(order) ?? 0)

/** Closed orders count, since their parts may have lost some. */
const isCheaperSince = ({ stage, endedBy, items }: Order) =>
  stage === 'closed' ||
  endedBy ||
  items.some((item) => item.isMissing || item.isPaidOut || item.discarded || item.photos?.wrongItem)

/** Includes the order itself. */
function ordersBoughtWith(order: Order) {
  const { paidTogether, mergedInto } = order
  if (mergedInto?.madeBy === 'bundling') return mergedInto.children
  return paidTogether?.orders ?? [order]
}

/** The goods of several orders as a single purchase, which pays the services of an item once for all its pieces. */
function asOnePurchase(orders: Order[]) {
  const purchase = new Map<Goods, PurchaseItem>()
  for (const item of orders.flatMap(({ items }) => items)) {
    const same = purchase.get(item.goods)
    if (same) same.count += item.count
    else purchase.set(item.goods, asOrdered({ ...item, isServedByOther: false }))
  }
  return [...purchase.values()]
}

/** Finds purchases whose remaining goods cost less than they would alone. Skips those that lost items or services. */
function* unfairPrices(orders: Order[]): Faults {
  const bought = orders.filter((order) => !order.madeBy && isAlive(order))
  for (const order of bought) {
    const together = ordersBoughtWith(order)
    if (together.some(isCheaperSince)) continue
    const remaining = together.filter((one) => bought.includes(one))
    const alone = billOf(asOnePurchase(remaining), { isJoined: order.options.isJoined })
    for (const charge of ['goods', 'shipping', 'handling', 'fee', 'services'] as const) {
      const paid = sum(remaining.map(({ bill }) => bill[charge]))
      yield paid < alone[charge] && `${charge} of ${order.sn} is ${paid}, and would be ${alone[charge]} alone`
    }
  }
}

export function* faultsAt(market: Market, users: Shopper[]): Faults {
  const orders = users.flatMap((user) => ordersOf(user).all)
  yield* stockFaults(market, orders)
  yield* prizeFaults(market, users)
}

/** The items that an order has taken off sale. A bid takes none until it wins. */
function itemsOffSale(order: Order): OrderItem[] {
  const { madeBy, bid, history, items, endedBy = [] } = order
  const hasBought = !bid || history.some(({ to }) => to === 'won' || to === 'paid')
  if (!madeBy && isAlive(order) && hasBought) return items
  // Items that were sold out when the service wanted to buy them belong to others.
  return items.filter((item) => endedBy.includes(item))
}

function* stockFaults({ sold }: Market, orders: Order[]): Faults {
  const items = orders.flatMap(itemsOffSale)
  for (const pid of new Set([...sold.keys(), ...items.map(({ goods }) => goods.pid)])) {
    const count = sold.get(pid) ?? 0
    const bought = sum(items.filter(({ goods }) => goods.pid === pid).map((item) => item.count))
    yield count !== bought && `${count} pieces of ${pid} are off sale, and users have ${bought}`
    yield pieces.has(pid) && count > (pieces.get(pid) ?? 0) && `${count} pieces of ${pid} were sold, more than there are`
  }
}

function* prizeFaults(market: Market, users: Shopper[]): Faults {
  const { raffles, leftOf } = coinMarketOf(market)
  const wonPrizes = users.flatMap((user) => prizesOf(user).all)
  for (const prize of raffles.flatMap((raffle) => raffle.prizes.flatMap(([, prizes]) => prizes))) {
    const won = wonPrizes.filter(({ goods }) => goods === prize).length
    yield leftOf(prize) !== prize.pieces - won && `${won} of ${prize.pieces} ${prize.title} were won`
  }
}

/** A refused request must not change it. */
export const marketState = ({ sold }: Market, users: Shopper[]) =>
  JSON.stringify([
    [...sold].filter(([, count]) => count),
    users.map((user) => [
      balanceOf(user).total,
      pointsOf(user).total,
      couponsOf(user).map(({ usedFor }) => usedFor),
      prizesOf(user).all.length,
      freePurchasesOf(user).wishes.all.length,
      ordersOf(user).all.map(({ sn, stage, hold, due, returned }) => [sn, stage, hold?.kind, due, returned]),
    ]),
  ])
