import type { Order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'

/** It was made of others, or others were made of it. */
export const hasChildren = ({ order_type }: Pick<Order, 'order_type'>) => order_type === 20

/** It lies in another order, with which all else is done. */
export const isInside = ({ status }: Pick<Order, 'status'>) => status === '9'

/** Asks of an order whether it is in one of these states. */
export const isOneOf =
  (...states: Order['order_status'][]) =>
  ({ order_status }: Pick<Order, 'order_status'>) =>
    states.includes(order_status)

/** It is on its way home from the warehouse, or there. */
export const isSentHome = isOneOf(orderStatus.sent, orderStatus.received, orderStatus.shown)
