import { chanceOf } from '../../../catalogue/chance.ts'
import { sum } from '../../../catalogue/lists.ts'
import { billTitles } from '../../../catalogue/prices/bill.ts'
import { laterShipping, paysShippingLater } from '../../../catalogue/prices/fees.ts'
import { Refusal } from '../../../family.ts'
import { remembered, type Shopper } from '../../../market.ts'
import { type Order, outermost } from '../order.ts'
import { freightTitles } from './freight.ts'

/** Something that cost more than the shopper has paid. He pays the difference together with the freight of a parcel. */
export interface Owed {
  order: Order
  title: string
  yen: number
  /** Whether the warehouse had to pay the carrier, and has kept the waybill. */
  hasWaybill?: boolean
}

const sumOf = (fees: Owed[]) => sum(fees.map(({ yen }) => yen))

const shippingFees = remembered((_: Order): Owed[] => [])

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
  const { items, steps, sn, bill } = order
  const shops = new Set(items.filter(({ goods }) => paysShippingLater(goods)).map(({ goods }) => goods.seller)).size
  if (shops) return oweShipping(order, ...Array(shops).fill({ title: billTitles.shipping, yen: laterShipping }))
  if (!bill.shipping) return
  const chance = chanceOf(`way of ${sn}`)
  const isWon = steps.some(({ to }) => to === 'won')
  if (!chance.percent(isWon ? 30 : 10)) return
  oweShipping(order, { title: freightTitles.owedShipping, yen: chance.whole(12, 40) * 10, hasWaybill: chance.percent(50) })
}

/** When an order is split, the first of the new orders takes over what is owed for it. */
export function handOverFees(from: Order, to: Order) {
  oweShipping(to, ...shippingFees(from))
  oweShipping(from)
}

/** What an order owes for the way through Japan, in yen, until its own way home is paid. */
export const owedBy = (order: Order) => (outermost(order).parcel ? 0 : sumOf(shippingFeesOf(order)))

/** Something that a shopper owes for a parcel that has left already. He pays it together with his next parcel. */
interface Debt extends Owed {
  paidWith?: Order
}

const debts = remembered((_: Shopper): Debt[] => [])

export const owe = (shopper: Shopper, debt: Owed) => void debts(shopper).push({ ...debt })

/** What a shopper owes and hasn't paid. If a parcel that has paid for it is called back, he owes it again. */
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
