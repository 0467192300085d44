import { billOfParts } from '../../../catalogue/prices/bill.ts'
import { giveBack } from '../money.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'

/** The orders from which this one was split, the one that was paid last. */
function wholesOf(order: Order, orders: Orders): Order[] {
  if (order.madeBy !== 'splitting') return []
  const whole = orders.wholeOf(order)
  return [whole, ...wholesOf(whole, orders)]
}

/** The orders into which this one was merged. */
export const around = ({ within }: Order): Order[] => (within ? [within, ...around(within)] : [])

/** Takes something off the bill of a paid order, and pays it back. Merged orders and those that were split show bills of their own. */
export function takeOffBill(own: Order, charge: 'goods' | 'services', yen: number, orders: Orders) {
  const wholes = wholesOf(own, orders)
  for (const one of [own, ...wholes, ...around(own)]) {
    const { bill } = one
    one.bill = billOfParts((part) => bill[part] - (part === charge ? yen : 0))
  }
  return giveBack(wholes.at(-1) ?? own, orders.shopper, yen)
}
