import type { OrderGoods } from '../../../src/api/orders/orderGoods.ts'
import type { Sent } from '../../family.ts'
import type { Order, OrderItem } from './order.ts'

/** What was thrown away of a goods, with its photos. */
export const discardsOf = (
  _item: OrderItem,
  _order: Order,
): Sent<Pick<OrderGoods, 'discard_history' | 'result_photos_per_order'>> => ({})
