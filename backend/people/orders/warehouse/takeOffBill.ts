import { billOfParts } from '../../../catalogue/prices/bill.ts'
import { refundPayment, sumMoney } from '../money.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'

/** The last one is the original that was paid. */
function ordersBeforeSplit(order: Order, orders: Orders): Order[] {
  if (order.madeBy !== 'splitting') return []
  const whole = orders.wholeOf(order)
  return [whole, ...ordersBeforeSplit(whole, orders)]
}

export const mergedInto = ({ mergedInto: within }: Order): Order[] => (within ? [within, ...mergedInto(within)] : [])

/** A split-off order gets the money from the payment for the whole. */
export function refundPart(order: Order, yen: number, orders: Orders) {
  const parts = [order, ...ordersBeforeSplit(order, orders)]
  const back = refundPayment(parts.pop() ?? order, orders.shopper, yen)
  for (const part of parts) part.returned = sumMoney([part.returned, back])
  return back
}

export function takeOffBill(order: Order, yen: number, orders: Orders) {
  for (const one of [order, ...ordersBeforeSplit(order, orders), ...mergedInto(order)]) {
    const { bill } = one
    one.bill = billOfParts((part) => bill[part] - (part === 'services' ? yen : 0))
  }
  return refundPart(order, yen, orders)
}
