import type { Shopper } from '../market.ts'

/** How a phone number ends tells who owns it. */
export const isNewcomer = ({ phone }: Shopper) => phone.endsWith('0')
export const isBanned = ({ phone }: Shopper) => phone.endsWith('9999')
