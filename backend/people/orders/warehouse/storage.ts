import { day, now } from '../../../catalogue/time.ts'
import type { OrdersInTime } from '../OrdersInTime.ts'
import { isPaidOut, type Order, orderedAt } from '../order.ts'

const warnings = [
  { days: 7, left: '还有7天' },
  { days: 1, left: '只剩1天' },
]

export function nextWarning(order: Order, orders: OrdersInTime) {
  if (order.stage !== 'stored' || isPaidOut(order)) return []
  const until = orders.times.storedUntil(order)
  const warning = warnings.find(({ days }) => until - days * day >= (order.nextWarningFrom ?? orderedAt(order)))
  if (!warning) return []
  const act = () => {
    // Holds move the end of the storage, so the same warning could be due again.
    order.nextWarningFrom = now() + day
    const text = `免费存储${warning.left}，到期仍未寄出的商品会被销毁，款项不予退还。请尽快发货。`
    orders.sendMessage(order, { title: '商品存储即将到期', text })
  }
  return [{ at: until - warning.days * day, act }]
}
