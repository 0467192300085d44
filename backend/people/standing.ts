import type { Shopper } from '../market.ts'
import type { Order } from './orders/order.ts'

/** The last digits of a phone number decide what kind of shopper it is. */
export const isNewcomer = ({ phone }: Shopper) => phone.endsWith('0')
export const isBanned = ({ phone }: Shopper) => phone.endsWith('9999')

type Purchase = Pick<Order, 'stage' | 'paidAt'>

const purchases = new WeakMap<Shopper, Purchase[]>()

/** Makes a shopper's orders known here. Importing them would be circular, since they need this file. */
export const notePurchases = (shopper: Shopper, orders: Purchase[]) => void purchases.set(shopper, orders)

const calledOff: Order['stage'][] = ['cancelled', 'expired', 'outbid', 'lost', 'withdrawn', 'refunded', 'rejected']

/**
 * Whether a shopper has ordered anything, paid or not, apart from refunded orders and those in `replaced`. The first order is
 * cheaper.
 */
export const hasOrdered = (shopper: Shopper, replaced: Purchase[] = []) =>
  !isNewcomer(shopper) || openPurchases(shopper).some((order) => !replaced.includes(order))

export const hasPaid = (shopper: Shopper) => !isNewcomer(shopper) || openPurchases(shopper).some(({ paidAt }) => paidAt)

const openPurchases = (shopper: Shopper) => (purchases.get(shopper) ?? []).filter(({ stage }) => !calledOff.includes(stage))
