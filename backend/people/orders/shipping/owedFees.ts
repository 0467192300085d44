import { chanceOf } from '../../../catalogue/chance.ts'
import { sum } from '../../../catalogue/lists.ts'
import { billTitles } from '../../../catalogue/prices/bill.ts'
import { laterShipping, paysShippingLater } from '../../../catalogue/prices/fees.ts'
import { Refusal } from '../../../family.ts'
import { remembered, type Shopper } from '../../../market.ts'
import { type Order, outermost } from '../order.ts'
import { freightTitles } from './freight.ts'

/** Something that turned out to cost more than was paid. It is paid with a way home. */
export interface Owed {
  order: Order
  title: string
  yen: number
  /** The warehouse had to pay the carrier at its door, and keeps the waybill. */
  hasWaybill?: boolean
}

const sumOf = (fees: Owed[]) => sum(fees.map(({ yen }) => yen))

const shippingFees = remembered((_: Order): Owed[] => [])

/** What the way through Japan cost more than expected, also for what lies in an order. */
export const shippingFeesOf = (order: Order): Owed[] => [
  ...shippingFees(order),
  ...order.children.filter(({ within }) => within === order).flatMap(shippingFeesOf),
]

export function oweShipping(order: Order, ...fees: Omit<Owed, 'order'>[]) {
  shippingFees(order).splice(0, Number.POSITIVE_INFINITY, ...fees.map((fee) => ({ ...fee, order })))
}

/**
 * What some sellers take for the way, and what the carrier of a goods does, is known once that has arrived. Sellers who send for free pay the
 * carrier themselves.
 */
export function learnShippingFees(order: Order) {
  const { items, steps, sn, bill } = order
  const shops = new Set(items.filter(({ goods }) => paysShippingLater(goods)).map(({ goods }) => goods.seller)).size
  if (shops) return oweShipping(order, ...Array(shops).fill({ title: billTitles.shipping, yen: laterShipping }))
  if (!bill.shipping) return
  const chance = chanceOf(`way of ${sn}`)
  const isWon = steps.some(({ to }) => to === 'won')
  if (!chance.percent(isWon ? 30 : 10)) return
  oweShipping(order, { title: freightTitles.owedShipping, yen: chance.whole(12, 40) * 10, hasWaybill: chance.percent(50) })
}

/** The first of the orders that one is split into bears what that one owes. */
export function handOverFees(from: Order, to: Order) {
  oweShipping(to, ...shippingFees(from))
  oweShipping(from)
}

/** What an order owes for the way through Japan, in yen, until its own way home is paid. */
export const owedBy = (order: Order) => (outermost(order).parcel ? 0 : sumOf(shippingFeesOf(order)))

/** What a member owes for orders that have left already. The next parcel pays for it. */
interface Debt extends Owed {
  paidWith?: Order
}

const debts = remembered((_: Shopper): Debt[] => [])

export const owe = (shopper: Shopper, debt: Owed) => void debts(shopper).push({ ...debt })

/** Fees of the shopper's that are owed and not paid. Those paid with a parcel's way home are owed again when the parcel is called back. */
const openDebts = (shopper: Shopper) => debts(shopper).filter(({ paidWith }) => !paidWith?.parcel)

export const debtOf = (shopper: Shopper) => sumOf(openDebts(shopper))

/** What was paid with a parcel, or would be with one that hasn't left yet. */
export function debtsIn(shopper: Shopper, parcelSn: string) {
  const paid = debts(shopper).filter(({ paidWith }) => paidWith?.parcel?.sn === parcelSn)
  return paid.length ? paid : openDebts(shopper)
}

/** Pays debts with the way home of an order. What another parcel has paid meanwhile isn't paid again. */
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
