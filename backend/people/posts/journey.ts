import { usualLines } from '../../catalogue/freight/lines.ts'
import { day } from '../../catalogue/time.ts'
import { type Order, reachedAt } from '../orders/order.ts'

/** Orders placed here take minutes, which count as days. */
export function journeyOf(order: Order) {
  const [sentAt = 0, receivedAt = 0] = [reachedAt(order, 'shipped'), reachedAt(order, 'received')]
  const line = order.parcel?.quote.route.line ?? usualLines[0]
  return { expressType: line?.name ?? '', shippingDays: Math.max(1, Math.round((receivedAt - sentAt) / day)) }
}
