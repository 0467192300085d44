import { codeOf } from '../road/read'

/** How far an order is. */
export const orderStatus = {
  unpaid: 0,
  paid: 10,
  /** Bought from the seller, and on its way to the warehouse. */
  bought: 11,
  /** In the warehouse: the user may send it home. */
  stored: 20,
  packing: 30,
  packed: 40,
  sent: 50,
  received: 60,
  /** The user has written about it. */
  shown: 61,
  cancelled: 70,
  expired: 71,
  /** Lay in the warehouse for too long. */
  forfeited: 80,
  refunded: 90,
  rejected: 91,
  /** Other orders took its place, or nothing is left of it. */
  closed: 92,
} as const
export type OrderStatus = (typeof orderStatus)[keyof typeof orderStatus]

/** Nothing for codes that this app doesn't know. */
export const readOrderStatus = codeOf(...Object.values(orderStatus))
