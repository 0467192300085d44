import type { Orders } from './Orders.ts'
import type { Fee } from './services.ts'

/** What it costs to make several orders of one. */
export function splitFee(orders: Orders, { order_sn }: Record<string, string>): Fee {
  const order = orders.loose(order_sn)
  return { order, title: '拆单服务费', type: 17, yen: 600, begin: () => orders.hold(order, 'split') }
}
