import { billOfParts } from '../../../catalogue/prices/bill.ts'
import { giveBack } from '../money.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'

/** The last one is the original that was paid. */
function wholesOf(order: Order, orders: Orders): Order[] {
  if (order.madeBy !== 'splitting') return []
  const whole = orders.wholeOf(order)
  return [whole, ...wholesOf(whole, orders)]
}

/** The orders into which this one was merged. */
export const around = ({ within }: Order): Order[] => (within ? [within, ...around(within)] : [])

/**
 * Reduces the bill of a paid order, and refunds the difference. Also updates the bills of orders that it was merged into or split
 * from.
 */
export function takeOffBill(own: Order, charge: 'goods' | 'services', yen: number, orders: Orders) {
  const wholes = wholesOf(own, orders)
  for (const one of [own, ...wholes, ...around(own)]) {
    const { bill } = one
    one.bill = billOfParts((part) => bill[part] - (part === charge ? yen : 0))
  }
  return giveBack(wholes.at(-1) ?? own, orders.shopper, yen)
}
