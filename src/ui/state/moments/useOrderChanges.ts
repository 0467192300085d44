import { useNews } from './useNews'

/**
 * For a page about orders: calls `look` whenever some may have changed. That may be the user's doing, or the warehouse's while he was in
 * another app or on the page of one order.
 */
export const useOrderChanges = (look: () => unknown, shown?: { isSinceReturn?: boolean }) =>
  useNews({ changes: { order: look }, returned: look, countsPages: true, shown })
