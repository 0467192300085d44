import type { Order } from '~/api/orders/order'
import { type OrderStatus, type OrderStop, orderHolds, orderStates, orderStops, orderTypes } from '~/api/orders/status'

export const hasChildren = ({ order_type }: Pick<Order, 'order_type'>) => order_type === orderTypes.withChildren

/** Whether an order was merged into another one, which is paid and shipped instead. */
export const isMergedIntoOther = ({ status }: Pick<Order, 'status'>) => status === orderHolds.merged

export const isOneOf =
  (...states: Order['order_status'][]) =>
  ({ order_status }: Pick<Order, 'order_status'>) =>
    states.includes(order_status)

type InState = { order_status?: OrderStatus }

/** `undefined` if this app doesn't know the order's state. */
export const stateOf = ({ order_status }: InState) => (order_status === undefined ? undefined : orderStates[order_status])

/** Orders that will never arrive are at no stop. */
export const hasReached = (order: InState, stop: OrderStop) => (stateOf(order)?.stop ?? -1) >= stop

export function isShippingPaid(order: InState) {
  const state = stateOf(order)
  return state?.stop !== undefined && !state.isOpen
}

export const isShipped = (order: InState) => hasReached(order, orderStops.flight)
