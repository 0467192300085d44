import type { CodeIn } from '../client/read'

export const orderListTabs = {
  paid: '10',
  inHouse: '30',
  pendingReceive: '50',
  pendingExhibition: '60',
  all: 'all',
  pendingPay: '0',
  canceled: '70',
  expired: '80',
  refunded: '90',
  finished: '61',
} as const
export type OrderListCode = CodeIn<typeof orderListTabs>

export const bidStatus = {
  running: 1,
  won: 2,
  lost: 3,
  /** Refunded or cancelled. */
  calledOff: 4,
} as const
export type BidStatus = CodeIn<typeof bidStatus>
