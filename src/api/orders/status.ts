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
  shipped: 50,
  received: 60,
  /** The user has written a post about the order. */
  posted: 61,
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
 * What the warehouse or customs are doing with an order in its present status. Any other code also means that the order is busy.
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

export const orderSteps = { payment: 0, seller: 1, warehouse: 2, flight: 3, customs: 4, home: 5 } as const
export type OrderStep = CodeIn<typeof orderSteps>

export const orderStepTitles = ['下单付款', '卖家发货', '商品入库', '国际运输', '海关清关', '送到家'] satisfies Record<
  OrderStep,
  string
>

interface OrderStatusInfo {
  /** Undefined if the items never arrive. */
  step: OrderStep | undefined
  /** Whether the freight isn't paid yet, so that the user can still change address and services. */
  isOpen: boolean
  /** Whether this status is final, so that the user may delete the order. */
  isOver: boolean
}

const { payment, seller, warehouse, flight, home } = orderSteps

/** What each status means for an order. */
export const orderStatusInfo: Record<OrderStatus, OrderStatusInfo> = {
  [orderStatus.unpaid]: { step: payment, isOpen: true, isOver: false },
  [orderStatus.paid]: { step: seller, isOpen: true, isOver: false },
  [orderStatus.bought]: { step: seller, isOpen: true, isOver: false },
  [orderStatus.stored]: { step: warehouse, isOpen: true, isOver: false },
  [orderStatus.packing]: { step: warehouse, isOpen: false, isOver: false },
  [orderStatus.packed]: { step: warehouse, isOpen: false, isOver: false },
  [orderStatus.shipped]: { step: flight, isOpen: false, isOver: false },
  [orderStatus.received]: { step: home, isOpen: false, isOver: false },
  [orderStatus.posted]: { step: home, isOpen: false, isOver: true },
  [orderStatus.cancelled]: { step: undefined, isOpen: false, isOver: true },
  [orderStatus.expired]: { step: undefined, isOpen: false, isOver: true },
  [orderStatus.forfeited]: { step: undefined, isOpen: false, isOver: true },
  [orderStatus.refunded]: { step: undefined, isOpen: false, isOver: true },
  [orderStatus.rejected]: { step: undefined, isOpen: false, isOver: true },
  [orderStatus.closed]: { step: undefined, isOpen: false, isOver: false },
}

export const readOrderStatus = oneOf(orderStatus)
