import type { Order } from '~/api/orders/order'
import { type OrderStatus, type OrderStep, orderHolds, orderStatusInfo, orderSteps, orderTypes } from '~/api/orders/status'

export const hasChildren = ({ order_type }: Pick<Order, 'order_type'>) => order_type === orderTypes.withChildren

/** Whether an order was merged into another one, which is paid and shipped instead. */
export const isMergedIntoOther = ({ status }: Pick<Order, 'status'>) => status === orderHolds.merged

export const hasStatus =
  (...statuses: Order['order_status'][]) =>
  ({ order_status }: Pick<Order, 'order_status'>) =>
    statuses.includes(order_status)

type WithStatus = { order_status?: OrderStatus }

/** `undefined` if this app doesn't know the order's status. */
export const statusInfoOf = ({ order_status }: WithStatus) =>
  order_status === undefined ? undefined : orderStatusInfo[order_status]

/** Orders that will never arrive have no step. */
export const hasReached = (order: WithStatus, step: OrderStep) => (statusInfoOf(order)?.step ?? -1) >= step

export function isShippingPaid(order: WithStatus) {
  const info = statusInfoOf(order)
  return info?.step !== undefined && !info.isOpen
}

export const isShipped = (order: WithStatus) => hasReached(order, orderSteps.flight)

/** Whether the parcel has left the warehouse and isn't confirmed as received. */
export const isInTransit = (order: WithStatus) => isShipped(order) && !hasReached(order, orderSteps.home)
