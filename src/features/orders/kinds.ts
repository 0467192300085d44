import type { Order } from '~/api/orders/order'
import { type OrderStatus, type OrderStop, orderStates, orderStops } from '~/api/orders/status'

/** Whether an order was made of others, or others were made of it. */
export const hasChildren = ({ order_type }: Pick<Order, 'order_type'>) => order_type === 20

/** Whether an order lies in another one, which is shipped and paid in its place. */
export const isInside = ({ status }: Pick<Order, 'status'>) => status === '9'

/** Asks of an order whether it is in one of these states. */
export const isOneOf =
  (...states: Order['order_status'][]) =>
  ({ order_status }: Pick<Order, 'order_status'>) =>
    states.includes(order_status)

type InState = { order_status?: OrderStatus }

/** Nothing for states that this app doesn't know. */
export const stateOf = ({ order_status }: InState) => (order_status === undefined ? undefined : orderStates[order_status])

/** Whether the goods have come so far on their way home. Those that never come are nowhere. */
export const hasReached = (order: InState, stop: OrderStop) => (stateOf(order)?.stop ?? -1) >= stop

/** Whether an order's way home is paid. */
export function isPaidHome(order: InState) {
  const state = stateOf(order)
  return state?.stop !== undefined && !state.isOpen
}

/** Whether an order's parcel has left Japan. */
export const isSentHome = (order: InState) => hasReached(order, orderStops.flight)
