import { chanceOf } from '../../catalogue/chance.ts'
import { linePrice } from '../../catalogue/freight/lines.ts'
import type { Parcel } from './order.ts'

/** Parcels never turn out heavier than was thought, but often a little lighter. */
function outgoingWeight({ sn, quote }: Parcel) {
  const share = chanceOf(`packed ${sn}`).whole(88, 100)
  return Math.round((quote.grams * share) / 1000) * 10
}

/** What a parcel weighs once it is packed, and how much less its way home costs for that, in yen. */
export function repriced(parcel: Parcel, known?: number) {
  const grams = known ?? outgoingWeight(parcel)
  const { way, charges } = parcel.quote
  const paid = charges.find(({ name }) => name === 'line')
  const percent = paid ? paid.yen / paid.before : 1
  return { grams, saved: paid ? Math.max(0, paid.yen - Math.round(linePrice(way.line, grams) * percent)) : 0 }
}
