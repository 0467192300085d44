import type { Shopper } from '../market.ts'
import type { Order } from './orders/order.ts'

/** How a phone number ends tells who owns it. */
export const isNewcomer = ({ phone }: Shopper) => phone.endsWith('0')
export const isBanned = ({ phone }: Shopper) => phone.endsWith('9999')

type Purchase = Pick<Order, 'stage' | 'paidAt'>

const purchases = new WeakMap<Shopper, Purchase[]>()

/** Makes a shopper's orders known here. This file can't ask for them, since they need what it answers. */
export const notePurchases = (shopper: Shopper, orders: Purchase[]) => void purchases.set(shopper, orders)

const calledOff: Order['stage'][] = ['cancelled', 'expired', 'outbid', 'lost', 'withdrawn', 'refunded', 'rejected']

/**
 * Whether a shopper has ordered anything, paid or not. An order whose money came back doesn't count, and neither do those in `replaced`.
 * Members had ordered before they signed in here. Whoever hasn't pays less for their first order.
 */
export const hasOrdered = (shopper: Shopper, replaced: Purchase[] = []) =>
  !isNewcomer(shopper) || openPurchases(shopper).some((order) => !replaced.includes(order))

/** Whether a shopper has paid for something, and didn't get the money back. */
export const hasPaid = (shopper: Shopper) => !isNewcomer(shopper) || openPurchases(shopper).some(({ paidAt }) => paidAt)

const openPurchases = (shopper: Shopper) => (purchases.get(shopper) ?? []).filter(({ stage }) => !calledOff.includes(stage))
