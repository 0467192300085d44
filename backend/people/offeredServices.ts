import { memoized, type Shopper } from '../market.ts'

/** The goods for which a shopper was offered services, by `pid`. The checkout only offers them again for expensive ones. */
export const offeredServices = memoized((_: Shopper) => new Set<string>())
