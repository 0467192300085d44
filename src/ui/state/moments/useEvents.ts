import type { Changes } from '~/api/road/events'
import { useNews } from './useNews'

/**
 * Acts when orders, bids, favourites, addresses, coupons or goods wanted by their links have changed, with the numbers of all of them.
 * Several changes are told together once the page is at rest.
 */
export const useEvents = (kind: keyof Changes, act: (numbers: string[]) => unknown) => useNews({ changes: { [kind]: act } })
