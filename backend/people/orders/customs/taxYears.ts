import { filingStatus } from '../../../../src/api/shipping/codes.ts'
import { postDuty } from '../../../catalogue/freight/tax.ts'
import { sum } from '../../../catalogue/lists.ts'
import { dateText } from '../../../catalogue/time.ts'
import type { Orders } from '../Orders.ts'
import { countOf, reachedAt } from '../order.ts'
import { filingsOf } from './filing.ts'
import { type ClearedParcel, clearedParcel, declaredGoods, declaredWorth, dutyPaid } from './tax.ts'

/** Amounts are in yen. */
export interface TaxSum {
  pieces: number
  worth: number
  /** The duty without any exemption. */
  due: number
  paid: number
}

export interface TaxedParcel extends ClearedParcel, TaxSum {
  /** Whether the parcel used the shipping method for books and discs, which has no duty on books. */
  isBooks: boolean
  /** From the warehouse to the door. */
  days: number
}

function taxed(cleared: ClearedParcel, orders: Orders): TaxedParcel {
  const { order, parcel, at } = cleared
  const { line } = parcel.quote.route
  const sentAt = reachedAt(order, 'shipped') ?? at
  const paid = dutyPaid(parcel)
  const declared = declaredGoods(order)
  return {
    ...cleared,
    pieces: sum(declared.map(({ count }) => count)),
    worth: declaredWorth(order),
    due: line.duty === 'trade' ? paid : sum(declared.map((each) => postDuty(each))),
    paid,
    isBooks: line.duty === 'books',
    // Orders placed here live through a day in a minute, so the time is converted.
    days: Math.max(1, Math.round((at - sentAt) / (orders.times.addDays(sentAt, 1) - sentAt))),
  }
}

export const taxedParcels = (orders: Orders, year?: number) =>
  orders.all
    .flatMap((order) => (order.mergedInto ? [] : (clearedParcel(order) ?? [])))
    .filter(({ at }) => year === undefined || dateText(at).startsWith(`${year}-`))
    .map((cleared) => taxed(cleared, orders))
    .sort((a, b) => a.at - b.at)

export const sumOfTaxes = (parcels: TaxSum[]): TaxSum => {
  const sumOf = (name: keyof TaxSum) => sum(parcels.map((parcel) => parcel[name]))
  return { pieces: sumOf('pieces'), worth: sumOf('worth'), due: sumOf('due'), paid: sumOf('paid') }
}

export const filedGoodsIn = ({ order }: ClearedParcel) =>
  order.items.filter((item) => countOf(item) && Object.values(filingsOf(item, order)).includes(filingStatus.passed)).length
