import { useNews } from './useNews'

/**
 * For a page about orders. `look` runs whenever any of them may have changed: by time or by the warehouse while the user was elsewhere, be
 * it in another app or on the page of one order. What was done with known orders is told to `follow`, where there is one.
 */
export const useOrderChanges = (look: () => unknown, follow: (numbers: string[]) => unknown = look) =>
  useNews({ changes: { order: follow }, returned: look, countsPages: true })
