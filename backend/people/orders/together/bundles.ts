import { type AuctionOrder, bundleStatus } from '../../../../src/api/orders/auctions.ts'
import { weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { chargeableWeight } from '../../../catalogue/freight/weights.ts'
import { paysShippingLater } from '../../../catalogue/prices/fees.ts'
import { day, now, timeText } from '../../../catalogue/time.ts'
import { type JsonOf, Refusal } from '../../../endpoint.ts'
import type { Orders } from '../Orders.ts'
import { type Order, reachedAt } from '../order.ts'
import { cargoOfOrders } from '../shipping/cargo.ts'
import { keepsItsBox, maxBundleGrams } from './joining.ts'

const maxTogether = 20

const isUndecided = ({ stage, madeBy, mergedInto, isAlone }: Order) => stage === 'won' && !madeBy && !mergedInto && !isAlone

/**
 * How long a seller waits if the shopper has won more from them or is still bidding. These are real days, while an order's own
 * days pass in minutes.
 */
const daysToChoose = 2
const bundledUntil = (order: Order, { times }: Orders) =>
  order.waitsUntil ?? times.addDays(reachedAt(order, 'won') ?? 0, daysToChoose)

/** Items whose freight is only known on arrival travel alone, since a bundle's freight is settled earlier. */
const canBundle = (order: Order, orders: Orders) =>
  isUndecided(order) &&
  !keepsItsBox(order) &&
  !order.items.some(({ goods }) => paysShippingLater(goods)) &&
  now() < bundledUntil(order, orders)

const sellerOf = ({ items }: Order) => items[0]?.goods.seller

export function scheduleBundling(order: Order, orders: Orders) {
  const until = now() + daysToChoose * day
  const others = orders.all.filter((other) => other !== order && sellerOf(other) === sellerOf(order))
  const won = others.filter((other) => canBundle(other, orders))
  const isBiddingOn = others.some(({ stage, bid }) => stage === 'bidding' && bid && bid.endsAt < until)
  if (!canBundle(order, orders) || !(won.length || isBiddingOn)) return
  for (const one of [order, ...won]) one.waitsUntil ??= until
}

/** A won item, and the others that its seller could send in the same parcel. */
export function findBundle(order: Order, orders: Orders) {
  const together = [order]
  if (!canBundle(order, orders)) return together
  for (const other of orders.all) {
    const isFitting = other !== order && canBundle(other, orders) && sellerOf(other) === sellerOf(order)
    const isLight = isFitting && chargeableWeight(weightOfCargo(cargoOfOrders([...together, other]))) <= maxBundleGrams
    if (isLight && together.length < maxTogether) together.push(other)
  }
  return together
}

const nothingToBundle = () => new Refusal(4117, '没有其他可同捆的商品')

export function bundle(chosen: Order[], orders: Orders) {
  const [first] = chosen
  const isDone = chosen.length > 1 && first?.mergedInto && chosen.every(({ mergedInto }) => mergedInto === first.mergedInto)
  if (isDone) return
  for (const order of chosen) orders.idleOrRefuse(order)
  if (!chosen.every((order) => canBundle(order, orders))) throw nothingToBundle()
  orders.bundle(chosen)
}

export function sendAlone(order: Order, orders: Orders) {
  if (order.isAlone) return
  orders.idleOrRefuse(order)
  if (!canBundle(order, orders)) throw nothingToBundle()
  order.isAlone = true
  if (order.waitsUntil) order.waitsUntil = now()
}

export function bundleRecord(order: Order, orders: Orders): JsonOf<AuctionOrder> {
  const { stage, mergedInto } = order
  if (stage !== 'won') return { bundle_status: false }
  const isIn = mergedInto?.madeBy === 'bundling'
  return {
    bundle_status: isUndecided(order),
    bundle_detail: {
      bundle_expired_at: timeText(bundledUntil(order, orders)),
      can_bundle_cnt: findBundle(order, orders).length,
      bundle_status: isIn ? bundleStatus.joined : undefined,
      bundle_order_sn: isIn ? mergedInto.sn : undefined,
    },
  }
}

export const bundleText = (order: Order) =>
  order.mergedInto?.madeBy === 'bundling' ? '已同捆发货' : order.isAlone ? '单独发货' : ''
