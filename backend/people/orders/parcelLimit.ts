import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Bought, billOf, billOfParts, bySeller, joinableOf } from '../../catalogue/prices/bill.ts'
import { toYuan } from '../../catalogue/prices/money.ts'
import { nothing } from './money.ts'
import type { Orders } from './Orders.ts'
import { asOrdered, type Order, type OrderItem } from './order.ts'

/** The most that the goods in a parcel may cost, in yuan. The customs let in a dearer one only if it holds a single piece. */
const dearestParcel = 2000

const yuanOf = (bought: Bought[]) => toYuan(billOf(bought).total)

/** Finds the sellers whose goods are too dear together for one parcel. Pre-sale goods don't count, since they arrive alone anyway. */
export const crowdedSellers = <Some extends Bought>(bought: Some[]) =>
  bySeller(bought.filter(({ goods }) => !goods.presaleTime)).flatMap(([seller, items]) => {
    const yuan = yuanOf(items)
    const isOnePiece = items.length === 1 && items[0]?.count === 1
    return yuan <= dearestParcel || isOnePiece ? [] : [{ seller, items, yuan }]
  })

/** Divides pieces among parcels. Each piece goes into the first parcel that doesn't become too dear by it. */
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
 * Divides one seller's part of a bill among his parcels. The first parcel has the freight to the warehouse. Each has its share of what a
 * coupon saves, so that the shopper can't cancel the others and keep the whole reduction.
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

/**
 * Splits a paid order whose goods are too dear for one parcel. Each further parcel becomes an order of its own. Answers
 * all orders, the paid one first.
 */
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
    // A new order doesn't wait for other shoppers if it has no goods that can be bought together with theirs.
    one.options.isJoined &&= joinableOf(one.items).length > 0
  }
  return all
}
