import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Bought, billOf, billOfParts, bySeller, joinableOf } from '../../catalogue/prices/bill.ts'
import { toYuan } from '../../catalogue/prices/money.ts'
import { nothing } from './money.ts'
import type { Orders } from './Orders.ts'
import { asOrdered, type Order, type OrderItem } from './order.ts'

/** In yuan. Customs lets no dearer parcel through, unless it holds a single piece. */
const dearestParcel = 2000

const yuanOf = (bought: Bought[]) => toYuan(billOf(bought).total)

/** The sellers whose goods are too dear for one parcel. What is sold before it exists comes alone anyway. */
export const crowdedSellers = <Some extends Bought>(bought: Some[]) =>
  bySeller(bought.filter(({ goods }) => !goods.presaleTime)).flatMap(([seller, items]) => {
    const yuan = yuanOf(items)
    const isOnePiece = items.length === 1 && items[0]?.count === 1
    return yuan <= dearestParcel || isOnePiece ? [] : [{ seller, items, yuan }]
  })

/** Deals out pieces, each into the first parcel that isn't too dear with it. */
function parcelsOf(items: OrderItem[]) {
  const parcels: OrderItem[][] = []
  const begun = new Set<string>()
  for (const item of items)
    for (let piece = 0; piece < item.count; piece++) {
      // Services and messages are paid once for a goods, so only the first parcel with a piece of it has them on its bill.
      const one = begun.has(item.id)
        ? { ...item, count: 1, servicesOrdered: noServices, hasMessage: false }
        : { ...item, count: 1 }
      begun.add(item.id)
      const parcel = parcels.find((some) => yuanOf([...some, one]) <= dearestParcel)
      const same = parcel?.find(({ id }) => id === item.id)
      if (same) same.count++
      else if (parcel) parcel.push(one)
      else parcels.push([one])
    }
  return parcels
}

/**
 * The bills of the parcels that one seller's goods fill. Their way to the warehouse stays with the first of them; what a coupon saves is shared
 * out, so that nobody keeps all of it who gives up the goods that met its minimum. What rounding leaves of it is for the order that was paid.
 */
function billsOfParcels(parcels: OrderItem[][], ofSeller: OrderItem[], { bill: whole, options }: Order) {
  const { shipping, handling } = billOf(ofSeller, { isJoined: options.isJoined })
  return parcels.map((items, place) => {
    const { goods, fee, services } = billOf(items.map(asOrdered))
    const way = place ? { shipping: 0, handling: 0 } : { shipping, handling }
    const own = { goods, fee, services, ...way, saved: Math.floor((whole.saved * goods) / whole.goods) }
    return { items, bill: billOfParts((part) => own[part]) }
  })
}

/** Makes an order of each parcel that customs let through. The first one stays in the order that was paid. Answers all of them. */
export function splitByParcel(order: Order, orders: Orders) {
  const crowded = crowdedSellers(order.items)
  const rest = order.items.filter((item) => !crowded.some(({ items }) => items.includes(item)))
  const parcels = crowded.flatMap(({ items }) => billsOfParcels(parcelsOf(items), items, order))
  const first = rest.length ? rest : parcels.shift()?.items
  if (!first || !parcels.length) return [order]
  const { address, options, payId, paidAt, bill: whole } = order
  const made = parcels.map(({ items, bill }) => {
    const paid = { coupons: [], due: nothing, returned: nothing, payId, paidAt, bill }
    const kept = { address: address && { ...address }, options: { ...options }, request: '' }
    return orders.add('CX', { ...kept, ...paid, stage: 'unpaid', grams: 0, children: [] }, (id) =>
      items.map((item, place) => ({ ...item, id: `${id}${place + 1}` })),
    )
  })
  order.items = first
  order.bill = billOfParts((part) => whole[part] - sum(made.map(({ bill }) => bill[part])))
  const all = [order, ...made]
  let left = order.due.balance
  for (const one of all) {
    const balance = Math.min(left, one.bill.total)
    left -= balance
    one.due = { paid: one.bill.total - balance, balance, points: 0 }
    one.paidTogether = { orders: all, yen: whole.total }
    // A parcel without goods that others want, too, doesn't wait for these others.
    one.options.isJoined &&= joinableOf(one.items).length > 0
  }
  return all
}
