import { notHeld } from '../../../../src/api/shipping/inspection.ts'
import { chanceOf } from '../../../catalogue/chance.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { Refusal } from '../../../family.ts'
import type { Orders } from '../Orders.ts'
import { countOf, isInspected, type Order, outermost } from '../order.ts'

/** From here on the customs want to see papers. In yen. */
const inspectedFrom = 50_000

/** The customs at the airport of Ningbo look into dear parcels. Their form speaks of that airport only. */
export const isToBeInspected = ({ bill, parcel }: Order) =>
  bill.goods > inspectedFrom && Boolean(parcel?.quote.way.code.startsWith('NB'))

/** From here on the customs want to read in the owner's own hand that it is all for himself. In yen. */
const noteFrom = 100_000

export const needsNote = ({ bill }: Order) => bill.goods > noteFrom

/** What was declared of each goods. */
export const declaredIn = ({ items }: Order) =>
  items.filter(countOf).map((item) => ({
    name: item.goods.nameZh,
    count: countOf(item),
    yuan: toYuan(item.price * countOf(item)),
  }))

/** The orders that the shopper has paid for what lies in this one. */
function paidOrders(order: Order, orders: Orders): Order[] {
  if (order.madeBy === 'splitting') return paidOrders(orders.wholeOf(order), orders)
  return order.madeBy ? order.children.flatMap((child) => paidOrders(child, orders)) : [order]
}

/** What payment apps have taken for the goods in an order. */
export const paymentsFor = (order: Order, orders: Orders) =>
  [...new Set(paidOrders(order, orders))]
    .filter(({ due, paidAt }) => due.paid && paidAt)
    .map(({ sn, payId, due }) => ({
      payId,
      yuan: toYuan(due.paid),
      number: `42000${chanceOf(`payment of ${sn}`).whole(10 ** 14, 10 ** 15 - 1)}`,
    }))

/** A parcel that the customs want to know more about. */
export function inspected(orders: Orders, sn?: string) {
  const order = outermost(orders.seen(sn))
  if (!isInspected(order)) throw new Refusal(notHeld, '该包裹不需要查验')
  return order
}

const inspectionDays = 2

/** The customs have all that they asked for. Newer papers take the place of the old ones. */
export const handInPapers = (orders: Orders, order: Order) => orders.hold(order, 'inspection', inspectionDays)
