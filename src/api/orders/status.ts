import { type CodeIn, oneOf } from '../client/read'

export const orderStatus = {
  unpaid: 0,
  paid: 10,
  /** Bought from the seller, and on its way to the warehouse. */
  bought: 11,
  /** In the warehouse, where the user can have it shipped. */
  stored: 20,
  packing: 30,
  packed: 40,
  sent: 50,
  received: 60,
  /** The user has written a post about the order. */
  shown: 61,
  cancelled: 70,
  expired: 71,
  /** The user left the items in the warehouse for too long and has lost them. */
  forfeited: 80,
  refunded: 90,
  rejected: 91,
  /** Merged into another order, or empty after a split. */
  closed: 92,
} as const
export type OrderStatus = CodeIn<typeof orderStatus>

/**
 * What the warehouse or customs are doing with an order in its present state. Any other code also means that the order is busy.
 */
export const orderHolds = {
  nothing: '0',
  packing: '1',
  splitting: '2',
  discarding: '3',
  measuring: '4',
  reweighing: '5',
  /** Customs are inspecting the parcel, so it can't have been delivered yet. */
  inspection: '6',
  /** Merged into another order, and shipped with it. */
  merged: '9',
} as const
export type OrderHold = CodeIn<typeof orderHolds>

/** An order has children if others were merged into it, or split from it. */
export const orderTypes = { single: 10, withChildren: 20 } as const

export const orderStops = { payment: 0, seller: 1, warehouse: 2, flight: 3, home: 4 } as const
export type OrderStop = CodeIn<typeof orderStops>

/** The steps that users see. The first four are those of `orderStops`. */
export const orderSteps = ['下单付款', '卖家发货', '商品入库', '国际运输', '海关清关', '送到家']

interface OrderState {
  /** Undefined if the items never arrive. */
  stop: OrderStop | undefined
  /** Whether the freight isn't paid yet, so that the user can still change address and services. */
  isOpen: boolean
  /** Whether this state is final, so that the user may delete the order. */
  isOver: boolean
}

const { payment, seller, warehouse, flight, home } = orderStops

/** What each state means for an order. */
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

export const readOrderStatus = oneOf(orderStatus)
