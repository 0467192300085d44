import { grouped, sum } from '../../../catalogue/lists.ts'
import { billTitles, groupBySeller } from '../../../catalogue/prices/bill.ts'
import { domesticShipping, laterShipping, paysShippingLater } from '../../../catalogue/prices/fees.ts'
import type { Seller } from '../../../catalogue/sellers.ts'
import { memoized, type Shopper } from '../../../market.ts'
import { refuseExpired } from '../money.ts'
import { type Order, randomFor, rootOrder } from '../order.ts'
import { freightTitles } from './freight.ts'

/** The shopper pays it together with the freight of a parcel. */
export interface ParcelFee {
  order: Order
  title: string
  yen: number
  /** The seller who charged the shipping fee. */
  seller?: Seller
  /** Whether the warehouse paid the carrier and kept the waybill. */
  hasWaybill?: boolean
}

const sumOf = (fees: ParcelFee[]) => sum(fees.map(({ yen }) => yen))

export const shippingFeesOf = (order: Order): ParcelFee[] => [
  ...(order.owedShipping ?? []),
  ...order.children.filter(({ mergedInto }) => mergedInto === order).flatMap(shippingFeesOf),
]

export function oweShipping(order: Order, ...fees: Omit<ParcelFee, 'order'>[]) {
  order.owedShipping = fees.map((fee) => ({ ...fee, order }))
}

/** Some sellers name the real price only when the goods have arrived, and others sometimes correct it. */
export function oweLateShipping(order: Order) {
  const { items, history, bill, madeBy } = order
  const shops = groupBySeller(items.filter(({ goods }) => paysShippingLater(goods)))
  if (shops.length)
    return oweShipping(order, ...shops.map(([seller]) => ({ title: billTitles.shipping, yen: laterShipping, seller })))
  // The shipping of won items in one parcel was settled when the shopper bundled them.
  if (!bill.shipping || madeBy === 'bundling') return
  const random = randomFor(order, 'way')
  const isWon = history.some(({ to }) => to === 'won')
  if (!random.percent(isWon ? 30 : 10)) return
  const shippedItem = items.find(({ goods }) => domesticShipping(goods)) ?? items[0]
  oweShipping(order, {
    title: freightTitles.owedShipping,
    yen: random.integer(12, 40) * 10,
    seller: shippedItem?.goods.seller,
    hasWaybill: random.percent(50),
  })
}

/**
 * Moves each seller's fee to the part of a split order with most of their goods by weight, so that it can't be left behind with a
 * trifle.
 */
export function divideOwedFees(from: Order, parts: Order[]) {
  const gramsFrom = (seller: Seller | undefined, { items }: Order) =>
    sum(items.map(({ goods, grams, count }) => (goods.seller === seller ? grams * count : 0)))
  const partFor = ({ seller }: ParcelFee) => [...parts].sort((a, b) => gramsFrom(seller, b) - gramsFrom(seller, a))[0]
  for (const [part, owed] of grouped(from.owedShipping ?? [], partFor)) if (part) oweShipping(part, ...owed)
  oweShipping(from)
}

export const owedYen = (order: Order) => (rootOrder(order).parcel ? 0 : sumOf(shippingFeesOf(order)))

/** A debt for a parcel that has already left. The shopper pays it together with the next one. */
interface Debt extends ParcelFee {
  paidWith?: Order
}

const debts = memoized((_: Shopper): Debt[] => [])

export const addDebt = (shopper: Shopper, debt: ParcelFee) => void debts(shopper).push({ ...debt })

/** If a parcel that paid for a debt is called back, the debt is open again. */
const openDebts = (shopper: Shopper) => debts(shopper).filter(({ paidWith }) => !paidWith?.parcel)

export const debtOf = (shopper: Shopper) => sumOf(openDebts(shopper))

/** The debts that were paid together with a parcel, or that will be with the next one. */
export function debtsIn(shopper: Shopper, parcelSn: string) {
  const paid = debts(shopper).filter(({ paidWith }) => paidWith?.parcel?.sn === parcelSn)
  return paid.length ? paid : openDebts(shopper)
}

/** Refuses the payment if another parcel has paid some of the `yen` meanwhile. */
export function settleDebts(shopper: Shopper, order: Order, yen: number) {
  let left = yen
  const settled = openDebts(shopper).filter((debt) => {
    const isPaid = debt.yen <= left
    if (isPaid) left -= debt.yen
    return isPaid
  })
  if (left) refuseExpired()
  for (const debt of settled) debt.paidWith = order
}
