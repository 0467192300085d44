import type { Changes } from '~/api/road/events'
import { useNews } from './useNews'

/**
 * Calls `act` when orders, bids, favourites, addresses, coupons or wishes have changed, with the numbers of all that have. Several changes
 * come in one call, once the page is at rest.
 */
export const useEvents = (kind: keyof Changes, act: (numbers: string[]) => unknown) => useNews({ changes: { [kind]: act } })
