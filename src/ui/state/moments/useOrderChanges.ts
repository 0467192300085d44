import { useNews } from './useNews'

/**
 * For a page about orders. `look` runs whenever any of them may have changed: by the user, or by time and the warehouse while the user was
 * elsewhere, be it in another app or on the page of one order.
 */
export const useOrderChanges = (look: () => unknown) => useNews({ changes: { order: look }, returned: look, countsPages: true })
