import type { CodeIn } from '../client/read'

/** How a bid has turned out. The user's bids are listed and counted by it. */
export const bidStatus = {
  running: 1,
  won: 2,
  lost: 3,
  /** Refunded or cancelled. */
  calledOff: 4,
} as const
export type BidStatus = CodeIn<typeof bidStatus>
