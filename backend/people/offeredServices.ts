import { memoized, type Shopper } from '../market.ts'

/** By `pid`. The checkout offers services again only for expensive goods. */
export const offeredServices = memoized((_: Shopper) => new Set<string>())
