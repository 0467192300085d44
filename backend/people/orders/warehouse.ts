import type { GoodsTag } from '../../../src/api/lists/goodsListItem.ts'
import type { OrderGoods } from '../../../src/api/orders/orderGoods.ts'
import type { Sent } from '../../family.ts'
import type { Orders } from './Orders.ts'
import type { Order, OrderItem } from './order.ts'

/** What the warehouse begins with goods that have just come. */
export const hasArrived = (_order: Order, _orders: Orders) => {}

/** The photos of a goods, and whether the shopper has looked at them. */
export const photosOf = (_item: OrderItem, _order: Order): Sent<OrderGoods['pic_info']> => undefined

/** What was found when a goods came in. */
export const checksOf = (_item: OrderItem, _order: Order): Sent<OrderGoods['entry_check_status_list']> => []

/** What the shopper is to look at before an order goes home. */
export const noticesOf = (_order: Order): Sent<GoodsTag>[] => []

/** False while photos that the shopper has paid for wait for an answer. */
export const arePhotosConfirmed = (order: Order) => order.items.every((item) => photosOf(item, order)?.confirm !== false)

/** The warehouse still looks into something that the shopper has found. */
export const hasOpenComplaint = (_order: Order) => false
