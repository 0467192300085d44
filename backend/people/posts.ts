import type { Order } from './orders/order.ts'

/** What a shopper has written about an order, here and elsewhere, and how far that is. */
export const postsOf = (_order: Order): { here?: string; elsewhere?: string } => ({})
