import { type CodeIn, oneOf } from '../client/read'

/** The states that an order goes through, by their codes. */
export const orderStatus = {
  unpaid: 0,
  paid: 10,
  /** Bought from the seller, and on its way to the warehouse. */
  bought: 11,
  /** The goods lie in the warehouse, and the user may have them sent home. */
  stored: 20,
  packing: 30,
  packed: 40,
  sent: 50,
  received: 60,
  /** The user has written a post about the order. */
  shown: 61,
  cancelled: 70,
  expired: 71,
  /** The user left the goods in the warehouse for too long and has lost them. */
  forfeited: 80,
  refunded: 90,
  rejected: 91,
  /** The order was merged into others, or nothing is left of it after it was split. */
  closed: 92,
} as const
export type OrderStatus = CodeIn<typeof orderStatus>

/** What is being done with an order in its present state (`status`). Any other code means that the order is busy, too. */
export const orderHolds = {
  nothing: '0',
  packing: '1',
  splitting: '2',
  discarding: '3',
  measuring: '4',
  reweighing: '5',
  /** Customs inspects the parcel, so it can't have been delivered yet. */
  inspection: '6',
  /** The order was merged into another one, and travels with it. */
  merged: '9',
} as const
export type OrderHold = CodeIn<typeof orderHolds>

/** An order has children if others were merged into it, or split from it. */
export const orderTypes = { single: 10, withChildren: 20 } as const

/** The places where goods are on their way home, one after another. */
export const orderStops = { payment: 0, seller: 1, warehouse: 2, flight: 3, home: 4 } as const
export type OrderStop = CodeIn<typeof orderStops>

interface OrderState {
  /** Where the goods of the order are; nothing for an order whose goods never come. */
  stop: OrderStop | undefined
  /** Whether the freight isn't paid yet, so that the user can still change the order's address and services. */
  isOpen: boolean
  /** The order's state doesn't change any more, so that the user may delete it. */
  isOver: boolean
}

const { payment, seller, warehouse, flight, home } = orderStops

/** What each state means for an order. Pages and the marketplace go by this table, so that a new state needs no more than its row. */
export const orderStates: Record<OrderStatus, OrderState> = {
  [orderStatus.unpaid]: { stop: payment, isOpen: true, isOver: false },
  [orderStatus.paid]: { stop: seller, isOpen: true, isOver: false },
  [orderStatus.bought]: { stop: seller, isOpen: true, isOver: false },
  [orderStatus.stored]: { stop: warehouse, isOpen: true, isOver: false },
  [orderStatus.packing]: { stop: warehouse, isOpen: false, isOver: false },
  [orderStatus.packed]: { stop: warehouse, isOpen: false, isOver: false },
  [orderStatus.sent]: { stop: flight, isOpen: false, isOver: false },
  [orderStatus.received]: { stop: home, isOpen: false, isOver: false },
  [orderStatus.shown]: { stop: home, isOpen: false, isOver: true },
  [orderStatus.cancelled]: { stop: undefined, isOpen: false, isOver: true },
  [orderStatus.expired]: { stop: undefined, isOpen: false, isOver: true },
  [orderStatus.forfeited]: { stop: undefined, isOpen: false, isOver: true },
  [orderStatus.refunded]: { stop: undefined, isOpen: false, isOver: true },
  [orderStatus.rejected]: { stop: undefined, isOpen: false, isOver: true },
  [orderStatus.closed]: { stop: undefined, isOpen: false, isOver: false },
}

/** Reads the state of an order. Returns nothing for a code that this app doesn't know. */
export const readOrderStatus = oneOf(orderStatus)
