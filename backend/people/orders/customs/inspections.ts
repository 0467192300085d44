import { notHeld } from '../../../../src/api/shipping/inspection.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { randomFrom } from '../../../catalogue/random.ts'
import { day, minute } from '../../../catalogue/time.ts'
import { Refusal } from '../../../endpoint.ts'
import { schedule } from '../../schedule.ts'
import type { Orders } from '../Orders.ts'
import { isInspected, needsDocuments, type Order, rootOrder, yuanPaid } from '../order.ts'
import { declaredGoods, declaredWorth } from './tax.ts'

/** In yen. Customs inspect parcels worth more. */
const inspectedFrom = 50_000

/** Only in Ningbo, since the shopper's form names that airport. */
export const isToBeInspected = (order: Order) =>
  declaredWorth(order) > inspectedFrom && Boolean(order.parcel?.quote.route.code.startsWith('NB'))

const minutesToReminder = (3 * day) / minute

export function inspect(orders: Orders, order: Order) {
  orders.hold(order, 'inspection')
  const text = '包裹还留在海关。提交查验信息后，才能继续清关。'
  schedule(
    orders.shopper,
    minutesToReminder,
    () => needsDocuments(order) && orders.sendMessage(order, { title: '还没有收到您的查验信息', text }),
  )
}

/** In yen. For more, customs want a handwritten note that all goods are for the shopper. */
const noteFrom = 100_000

export const needsNoteForSelf = (order: Order) => declaredWorth(order) > noteFrom

export const declaredIn = (order: Order) =>
  declaredGoods(order).map(({ goods, count, price }) => ({ name: goods.nameZh, count, yuan: toYuan(price * count) }))

function paidOrders(order: Order, orders: Orders): Order[] {
  if (order.madeBy === 'splitting') return paidOrders(orders.wholeOf(order), orders)
  return order.madeBy ? order.children.flatMap((child) => paidOrders(child, orders)) : [order]
}

export const paymentsFor = (order: Order, orders: Orders) =>
  [...new Set(paidOrders(order, orders))]
    .filter(({ due, paidAt }) => due.paid && paidAt)
    .map((paid) => ({
      payId: paid.payId,
      yuan: yuanPaid(paid),
      number: `42000${randomFrom(`payment of ${paid.sn}`).integer(10 ** 14, 10 ** 15 - 1)}`,
    }))

export function findInspectedOrRefuse(orders: Orders, sn?: string) {
  const order = rootOrder(orders.findVisibleOrRefuse(sn))
  if (!isInspected(order)) throw new Refusal(notHeld, '该包裹不需要查验')
  return order
}

const inspectionDays = 2

/** Newer papers replace the old ones. */
export const submitDocuments = (orders: Orders, order: Order) => orders.hold(order, 'inspection', inspectionDays)
