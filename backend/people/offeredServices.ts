import { memoized, type Shopper } from '../market.ts'

/** The goods for which a shopper was offered services, by `pid`. The checkout doesn't offer them again. */
export const offeredServices = memoized((_: Shopper) => new Set<string>())
