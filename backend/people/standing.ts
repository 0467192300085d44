import type { Shopper } from '../market.ts'

/** How a phone number ends tells who owns it. */
export const isNewcomer = ({ phone }: Shopper) => phone.endsWith('0')
export const isBanned = ({ phone }: Shopper) => phone.endsWith('9999')

const payers = new WeakSet<Shopper>()

/** Whether a shopper has ever paid for an order, even if the money came back. Members had done so before they signed in here. */
export const hasPaid = (shopper: Shopper) => !isNewcomer(shopper) || payers.has(shopper)
export const notePayment = (shopper: Shopper) => void payers.add(shopper)
