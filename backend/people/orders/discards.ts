import type { OrderGoods } from '../../../src/api/orders/orderGoods.ts'
import type { Sent } from '../../family.ts'
import type { Orders } from './Orders.ts'
import type { Order, OrderItem } from './order.ts'
import type { Fee } from './services.ts'

/** What it costs to throw something away. */
export function discardFee(orders: Orders, { order_sn }: Record<string, string>): Fee {
  const order = orders.loose(order_sn)
  return { order, title: '弃件服务费', type: 16, yen: 500, begin: () => orders.hold(order, 'discard') }
}

/** What was thrown away of a goods, with its photos. */
export const discardsOf = (
  _item: OrderItem,
  _order: Order,
): Sent<Pick<OrderGoods, 'discard_history' | 'result_photos_per_order'>> => ({})
