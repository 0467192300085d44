import { chanceOf } from '../../../catalogue/chance.ts'
import { linePrice } from '../../../catalogue/freight/lines.ts'
import type { Orders } from '../Orders.ts'
import type { Order, Parcel } from '../order.ts'
import type { FreightQuote } from './freight.ts'

/** Parcels never turn out heavier than was thought, but often a little lighter. */
function packedWeight(sn: string, { grams }: FreightQuote) {
  const share = chanceOf(`packed ${sn}`).whole(88, 100)
  return Math.round((grams * share) / 1000) * 10
}

/** Has an order packed before its way home is paid, so that its true weight is. */
export function packFirst(orders: Orders, order: Order, quote: FreightQuote) {
  const { way, isInsured } = quote
  orders.hold(order, 'prepack', undefined, () => {
    order.packed = { code: way.code, grams: packedWeight(order.sn, quote), isInsured }
  })
}

/** What a parcel weighs once it is packed, and how much less its way home costs for that, in yen. */
export function repriced(parcel: Parcel, known?: number) {
  const grams = known ?? packedWeight(parcel.sn, parcel.quote)
  const { way, charges } = parcel.quote
  const paid = charges.find(({ name }) => name === 'line')
  const percent = paid ? paid.yen / paid.before : 1
  return { grams, saved: paid ? Math.max(0, paid.yen - Math.round(linePrice(way.line, grams) * percent)) : 0 }
}
