import { day } from '../../../catalogue/time.ts'
import { remembered } from '../../../market.ts'
import type { OrdersInTime } from '../OrdersInTime.ts'
import type { Order } from '../order.ts'

/** How many days before the end of the storage the shopper is warned, and in which words. */
const warnings = [
  { days: 7, left: '还有7天' },
  { days: 1, left: '只剩1天' },
]

/** How many of these warnings the shopper has got for an order. */
const given = remembered((_: Order) => ({ count: 0 }))

/** The next message which says that an order has to leave the warehouse soon, and when it is due. */
export function nextWarning(order: Order, orders: OrdersInTime) {
  const warning = order.stage === 'stored' && warnings[given(order).count]
  if (!warning) return []
  const act = () => {
    given(order).count++
    const text = `免费存储${warning.left}，到期仍未寄出的商品会被销毁，款项不予退还。请尽快发货。`
    orders.tell(order, { title: '商品存储即将到期', text })
  }
  return [{ at: orders.times.storedUntil(order) - warning.days * day, act }]
}
