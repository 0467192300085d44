import type { Order } from './order.ts'

/** How a won goods stands to others of its seller that could come to the warehouse together with it. */
export const bundleOf = (_order: Order) => ({ bundle_status: 0 })
