import { maxParcelYuan } from '../../../catalogue/freight/objections.ts'
import { sum } from '../../../catalogue/lists.ts'
import {
  type Bill,
  billOf,
  billOfParts,
  goodsCheaperJoined,
  groupBySeller,
  type PurchaseItem,
} from '../../../catalogue/prices/bill.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { nothing, sumMoney } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { asOrdered, type Order, type OrderItem } from '../order.ts'

const yuanOf = (items: PurchaseItem[]) => toYuan(billOf(items).total)

/** Finds the sellers whose goods are too expensive for one parcel. Pre-sale goods don't count, since they arrive alone anyway. */
export const sellersAboveLimit = <Some extends PurchaseItem>(purchase: Some[]) =>
  groupBySeller(purchase.filter(({ goods }) => !goods.presaleTime)).flatMap(([seller, items]) => {
    const yuan = yuanOf(items)
    const isOnePiece = items.length === 1 && items[0]?.count === 1
    return yuan <= maxParcelYuan || isOnePiece ? [] : [{ seller, items, yuan }]
  })

function parcelsOf(items: OrderItem[]) {
  const parcels: OrderItem[][] = []
  const begun = new Set<string>()
  for (const item of items)
    for (let piece = 0; piece < item.count; piece++) {
      // Services and messages are paid once for an item, so only the first parcel with a piece of it has them on its bill.
      const one = begun.has(item.id) ? { ...item, count: 1, isServedByOther: true, hasMessage: false } : { ...item, count: 1 }
      begun.add(item.id)
      const parcel = parcels.find((some) => yuanOf([...some, one]) <= maxParcelYuan)
      const same = parcel?.find(({ id }) => id === item.id)
      if (same) same.count++
      else if (parcel) parcel.push(one)
      else parcels.push([one])
    }
  return parcels
}

interface Parcel {
  items: OrderItem[]
  bill: Bill
}

/** Each parcel has its share of the coupon, so that cancelling the others doesn't keep it whole. */
function billsOfParcels(parcels: OrderItem[][], ofSeller: OrderItem[], { bill: whole, options }: Order): Parcel[] {
  const { shipping, handling } = billOf(ofSeller, { isJoined: options.isJoined })
  return parcels.map((items, index) => {
    const { goods, fee, services } = billOf(items.map(asOrdered))
    const freight = index ? { shipping: 0, handling: 0 } : { shipping, handling }
    const shares = { goods, fee, services, ...freight, saved: Math.floor((whole.saved * goods) / whole.goods) }
    return { items, bill: billOfParts((part) => shares[part]) }
  })
}

/** Splits an order if a seller's goods are too expensive for one parcel. Returns all its parts, the original order first. */
export function splitByParcel(order: Order, orders: Orders) {
  const crowded = sellersAboveLimit(order.items)
  const otherItems = order.items.filter((item) => !crowded.some(({ items }) => items.includes(item)))
  const parcels = crowded.flatMap(({ items }) => billsOfParcels(parcelsOf(items), items, order))
  const keptItems = otherItems.length ? otherItems : parcels.shift()?.items
  if (!keptItems || !parcels.length) return [order]
  const wholeBill = order.bill
  const newOrders = parcels.map((parcel) => addOrderLike(order, parcel, orders))
  order.items = keptItems
  order.bill = billOfParts((part) => wholeBill[part] - sum(newOrders.map(({ bill }) => bill[part])))
  const allOrders = [order, ...newOrders]
  dividePayment(allOrders, order.due.balance)
  for (const one of allOrders) {
    one.paidTogether = { orders: allOrders, yen: wholeBill.total }
    // A new order doesn't wait for other shoppers if none of its goods can be bought together with theirs.
    one.options.isJoined &&= goodsCheaperJoined(one.items).length > 0
  }
  return allOrders
}

/** Adds an order for a part of the items, with the same address, options and payment. */
function addOrderLike({ address, options, payId, paidAt }: Order, { items, bill }: Parcel, orders: Orders) {
  const shared = { address: address && { ...address }, options: { ...options } }
  const paid = { coupons: [], due: nothing, returned: nothing, payId, paidAt, bill }
  return orders.add('CX', { ...shared, ...paid, stage: 'unpaid', grams: 0, children: [] }, (id) =>
    items.map((item, index) => ({ ...item, id: `${id}${index + 1}` })),
  )
}

/** Pays the first orders from the balance, as far as it goes. */
function dividePayment(orders: Order[], balance: number) {
  let balanceLeft = balance
  for (const order of orders) {
    const fromBalance = Math.min(balanceLeft, order.bill.total)
    balanceLeft -= fromBalance
    order.due = { paid: order.bill.total - fromBalance, balance: fromBalance, points: 0 }
  }
}

type Charge = 'shipping' | 'handling' | 'services'

function moveCharge(from: Order, to: Order, charge: Charge, yen: number) {
  const paid = Math.min(yen, from.due.paid - from.returned.paid)
  const balance = Math.min(yen - paid, from.due.balance - from.returned.balance)
  from.due = sumMoney([from.due, { paid: -paid, balance: -balance, points: 0 }])
  to.due = sumMoney([to.due, { paid, balance, points: 0 }])
  to.bill = billOfParts((part) => to.bill[part] + (part === charge ? paid + balance : 0))
  from.passedOn = (from.passedOn ?? 0) + paid + balance
}

/**
 * When an order is refunded, charges the others that were paid together with it what they cost alone. The order may have paid
 * shipping and services for them, or made their shipping free.
 */
export function moveSharedCharges(order: Order, others: Order[]) {
  const sellers = new Set(order.items.map(({ goods }) => goods.seller))
  const isOfSellers = ({ goods, isMissing }: OrderItem) => sellers.has(goods.seller) && !isMissing
  const remaining = others.filter(({ items }) => items.some(isOfSellers))
  if (!remaining.length) return
  moveShippingCharges(order, remaining, isOfSellers)
  moveServiceCharges(order, remaining)
}

function moveShippingCharges(order: Order, remaining: Order[], isOfSellers: (item: OrderItem) => boolean) {
  const isJoined = remaining.some(({ options }) => options.isJoined)
  const billFor = (orders: Order[]) => billOf(orders.flatMap(({ items }) => items).filter(isOfSellers), { isJoined })
  const billTogether = billFor([order, ...remaining])
  const billAlone = billFor(remaining)
  for (const charge of ['shipping', 'handling'] as const) {
    const paidByOthers = billTogether[charge] - order.bill[charge]
    moveCharge(order, remaining[0] as Order, charge, Math.max(0, billAlone[charge] - paidByOthers))
  }
}

/** The services of an item were paid once for all its pieces. The first order with another piece now pays them. */
function moveServiceCharges(order: Order, remaining: Order[]) {
  for (const { goods } of order.items.filter(({ isServedByOther }) => !isServedByOther))
    for (const one of remaining) {
      const item = one.items.find((other) => other.goods === goods && other.isServedByOther)
      if (!item) continue
      item.isServedByOther = false
      moveCharge(order, one, 'services', billOf([{ ...asOrdered(item), hasMessage: false }]).services)
      break
    }
}
