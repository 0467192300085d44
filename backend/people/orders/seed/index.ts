import { noServices } from '../../../../src/api/checkout/serviceKinds.ts'
import { usualRouteCode } from '../../../../src/api/shipping/knownLines.ts'
import { currentMarket, type MarketState, runInMarket } from '../../../catalogue/currentMarket.ts'
import { sell } from '../../../catalogue/generators/stock.ts'
import type { Goods } from '../../../catalogue/goods.ts'
import type { PurchaseItem } from '../../../catalogue/prices/bill.ts'
import { type Random, randomFrom } from '../../../catalogue/random.ts'
import { day, minute, now, runAt } from '../../../catalogue/time.ts'
import type { Shopper } from '../../../market.ts'
import { addressesOf } from '../../account/addresses.ts'
import { balanceOf, reasons } from '../../balance.ts'
import { isInAnyCart } from '../../cart.ts'
import { freightPercentOf } from '../../rewards/membership.ts'
import { type Bid, hasRunningBid } from '../bids.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders } from '../shipping/cargo.ts'
import { findRoute, quoteFreight } from '../shipping/freight.ts'
import { debtOf } from '../shipping/owedFees.ts'
import { choosePastBid, chooseWon, type PastBid, pastBids } from './bids.ts'
import { choosePast, offeredPrice } from './goods.ts'
import { type PastOrder, pastOrders } from './orders.ts'

interface PastAction {
  at: number
  act: () => void
}

interface Member {
  shopper: Shopper
  orders: Orders
  usedGoods: Set<Goods>
}

/** Depends on the action's day alone, so that another one in the past doesn't change the others. */
const randomFor = ({ shopper }: Member, action: string, daysAgo: number) =>
  randomFrom(`${action} ${daysAgo} days ago by ${shopper.phone}`)

const relative = { consignee: '李秀兰', mobile: '13900002468', address: '云栖路12号2幢301室', is_default: 0 }

function addressFor({ shopper }: Member, { isForRelative }: PastOrder) {
  const [home, , parents = home] = addressesOf(shopper).list
  return isForRelative && parents ? { ...parents, ...relative, id: '' } : home
}

function shipOrder(
  { orders, shopper }: Member,
  order: Order,
  { isLarge, line = isLarge ? 'HYDJ_CC' : usualRouteCode }: PastOrder,
) {
  const route = findRoute(line)
  const standing = { percent: freightPercentOf(shopper), debt: debtOf(shopper) }
  if (route) orders.ship(order, { quote: quoteFreight(cargoOfOrders([order]), route, { isInsured: true }, standing) })
}

const choosePurchases = (random: Random, usedGoods: Set<Goods>, past: PastOrder): PurchaseItem[] =>
  choosePast(random, past, usedGoods).map((goods) => ({
    goods,
    count: 1,
    services: { ...noServices, ...past.services },
    price: past.refused && offeredPrice(goods, past.refused),
  }))

function placePastOrder(member: Member, past: PastOrder, items: PurchaseItem[], usesBalance: boolean) {
  const { shopper, orders } = member
  const balance = balanceOf(shopper)
  if (usesBalance && balance.total < 3000) balance.add(10_000, reasons.charge)
  const { isJoined } = past
  const quote = orders.quote(items, { usesBalance, isJoined })
  return orders.place(quote, { address: addressFor(member, past), options: { isJoined } })
}

const withoutSplit = (orders: Order[]) => orders.flatMap((one) => (one.closeReason === '已拆单' ? one.children : one))

function pastActionsOfOrder(member: Member, past: PastOrder): PastAction[] {
  const { orders, usedGoods } = member
  const random = randomFor(member, 'order', past.daysAgo)
  const orderedAt = now() - past.daysAgo * day - random.integer(3, 20) * minute
  const usesBalance = random.percent(40)
  const timeline: PastAction[] = []
  let placedOrders: Order[] = []

  /** Without a number of days, it never happened. */
  const plan = (days: number | undefined, act: () => void) => {
    if (days !== undefined) timeline.push({ at: orderedAt + days * day, act })
  }
  const planPurchase = (days: number) => {
    const items = choosePurchases(random, usedGoods, past)
    plan(days, () => placedOrders.push(placePastOrder(member, past, items, usesBalance)))
    if (!past.isUnpaid) plan(days + minute / day, () => orders.pay(placedOrders.at(-1) as Order))
  }
  const planForEach = (days: number | undefined, act: (order: Order) => void) =>
    plan(days, () => withoutSplit(placedOrders).forEach(act))

  if (past.mergedAfter) planPurchase(-1)
  planPurchase(0)
  plan(past.mergedAfter, () => {
    placedOrders = [orders.combine(placedOrders)]
  })
  for (const [days, act] of past.actions ?? []) plan(days, () => act(placedOrders[0] as Order, orders))
  planForEach(past.freightPaidAfter, (order) => shipOrder(member, order, past))
  planForEach(past.receivedAfter, (order) => orders.receive(order))
  planForEach(past.postedAfter, (order) => orders.markPosted(order))
  return timeline
}

function bidFor({ shopper, orders }: Member, bid: Bid) {
  const bought = [{ goods: bid.goods, count: 1, services: noServices, price: bid.price }]
  return orders.place(orders.quote(bought), { bid, address: addressesOf(shopper).list[0], options: {} })
}

function pastActionsOfBid(member: Member, past: PastBid): PastAction[] {
  const at = now() - past.daysAgo * day
  const bid = choosePastBid(randomFor(member, 'bid', past.daysAgo), member.usedGoods, at, past)
  if (!bid) return []
  const act = () => {
    const order = bidFor(member, bid)
    if (!past.isUnpaid) member.orders.pay(order)
    if (past.isWithdrawn) member.orders.withdraw(order)
  }
  return [{ at, act }]
}

function pastActionsOfWon(member: Member, daysAgo: number, count: number, isBundled = false): PastAction[] {
  const won = chooseWon(randomFor(member, 'won', daysAgo), member.usedGoods, daysAgo, count)
  const placedOrders: Order[] = []
  const bid = () => {
    for (const one of won) {
      const order = bidFor(member, one)
      member.orders.pay(order)
      placedOrders.push(order)
    }
  }
  return [
    { at: now() - (daysAgo + 0.4) * day, act: bid },
    ...(isBundled ? [{ at: now() - (daysAgo - 0.3) * day, act: () => void member.orders.bundle(placedOrders) }] : []),
  ]
}

/** Past purchases take an item off sale only if they included its last piece, and if no shopper is about to buy it. */
function takeLastPiece(item: Goods, { sold, sales }: MarketState) {
  const { pid, stock } = item
  const sale = sales.get(pid)
  if (!stock || (sold.get(pid) ?? 0) < stock || isInAnyCart(item) || hasRunningBid(item)) return
  sell(item, stock)
  if (sale) currentMarket().sales.set(item.pid, sale)
}

/** Each past action happens at its own time, by the same rules as today. */
export function seedOrders(orders: Orders, shopper: Shopper) {
  const member = { shopper, orders, usedGoods: new Set<Goods>() }
  const marketThen: MarketState = { ...currentMarket(), sold: new Map(), sales: new Map() }
  runInMarket(marketThen, () => {
    const actions = [
      ...pastOrders.flatMap((past) => pastActionsOfOrder(member, past)),
      ...pastActionsOfWon(member, 0.6, 2),
      ...pastActionsOfWon(member, 1.2, 1),
      ...pastActionsOfWon(member, 8.3, 2, true),
      ...pastBids.flatMap((past) => pastActionsOfBid(member, past)),
    ].sort((a, b) => a.at - b.at)
    for (const action of actions)
      runAt(action.at, () => {
        orders.catchUp()
        action.act()
      })
  })
  for (const item of member.usedGoods) takeLastPiece(item, marketThen)
  orders.catchUp()
}
