import { sum } from '../../../catalogue/lists.ts'
import { billTitles, bySeller } from '../../../catalogue/prices/bill.ts'
import { domesticShipping, laterShipping, paysShippingLater } from '../../../catalogue/prices/fees.ts'
import type { Seller } from '../../../catalogue/sellers.ts'
import { Refusal } from '../../../endpoint.ts'
import { memoized, type Shopper } from '../../../market.ts'
import { chanceIn, type Order, rootOrder } from '../order.ts'
import { freightTitles } from './freight.ts'

/** Something that cost more than the shopper has paid. They pay the difference together with the freight of a parcel. */
export interface Owed {
  order: Order
  title: string
  yen: number
  /** Who took the fee for sending their goods. */
  seller?: Seller
  /** Whether the warehouse had to pay the carrier, and has kept the waybill. */
  hasWaybill?: boolean
}

const sumOf = (fees: Owed[]) => sum(fees.map(({ yen }) => yen))

const shippingFees = memoized((_: Order): Owed[] => [])

/** What the shopper owes for an order's freight within Japan. The orders that lie in it count, too. */
export const shippingFeesOf = (order: Order): Owed[] => [
  ...shippingFees(order),
  ...order.children.filter(({ within }) => within === order).flatMap(shippingFeesOf),
]

export function oweShipping(order: Order, ...fees: Omit<Owed, 'order'>[]) {
  shippingFees(order).splice(0, Number.POSITIVE_INFINITY, ...fees.map((fee) => ({ ...fee, order })))
}

/**
 * Notes what the freight within Japan has really cost. That is known only once the goods have arrived, for sellers who name no price
 * before, and now and then for others.
 */
export function learnShippingFees(order: Order) {
  const { items, steps, bill, madeBy } = order
  const shops = bySeller(items.filter(({ goods }) => paysShippingLater(goods)))
  if (shops.length)
    return oweShipping(order, ...shops.map(([seller]) => ({ title: billTitles.shipping, yen: laterShipping, seller })))
  // What won goods cost that travel together was settled when the shopper chose that.
  if (!bill.shipping || madeBy === 'bundling') return
  const chance = chanceIn(order, 'way')
  const isWon = steps.some(({ to }) => to === 'won')
  if (!chance.percent(isWon ? 30 : 10)) return
  const sent = items.find(({ goods }) => domesticShipping(goods)) ?? items[0]
  oweShipping(order, {
    title: freightTitles.owedShipping,
    yen: chance.whole(12, 40) * 10,
    seller: sent?.goods.seller,
    hasWaybill: chance.percent(50),
  })
}

/**
 * When an order is split, each seller's fee goes on with their goods. If they lie in several of the new orders, it goes with the heaviest, so
 * that nobody leaves it behind with a trinket.
 */
export function handOverFees(from: Order, parts: Order[]) {
  const gramsFrom = (seller: Seller | undefined, { items }: Order) =>
    sum(items.map(({ goods, grams, count }) => (goods.seller === seller ? grams * count : 0)))
  const fees = new Map<Order, Owed[]>()
  for (const fee of shippingFees(from)) {
    const [heir] = [...parts].sort((a, b) => gramsFrom(fee.seller, b) - gramsFrom(fee.seller, a))
    if (heir) fees.set(heir, [...(fees.get(heir) ?? []), fee])
  }
  for (const [part, owed] of fees) oweShipping(part, ...owed)
  oweShipping(from)
}

/** What an order owes for the way through Japan, in yen, until its own way home is paid. */
export const owedBy = (order: Order) => (rootOrder(order).parcel ? 0 : sumOf(shippingFeesOf(order)))

/** Something that a shopper owes for a parcel that has left already. They pay it together with their next parcel. */
interface Debt extends Owed {
  paidWith?: Order
}

const debts = memoized((_: Shopper): Debt[] => [])

export const owe = (shopper: Shopper, debt: Owed) => void debts(shopper).push({ ...debt })

/** What a shopper owes and hasn't paid. If a parcel that has paid for it is called back, they owe it again. */
const openDebts = (shopper: Shopper) => debts(shopper).filter(({ paidWith }) => !paidWith?.parcel)

export const debtOf = (shopper: Shopper) => sumOf(openDebts(shopper))

/** The debts that were paid together with a parcel, or that will be with the next one. */
export function debtsIn(shopper: Shopper, parcelSn: string) {
  const paid = debts(shopper).filter(({ paidWith }) => paidWith?.parcel?.sn === parcelSn)
  return paid.length ? paid : openDebts(shopper)
}

/**
 * Pays debts together with an order's freight. `yen` is how much the freight bill has counted for them. Those that another parcel
 * has paid meanwhile are left out.
 */
export function settleDebts(shopper: Shopper, order: Order, yen: number) {
  let left = yen
  const settled = openDebts(shopper).filter((debt) => {
    const isPaid = debt.yen <= left
    if (isPaid) left -= debt.yen
    return isPaid
  })
  if (left) throw new Refusal(1, '这笔付款已失效，请重新发起')
  for (const debt of settled) debt.paidWith = order
}
