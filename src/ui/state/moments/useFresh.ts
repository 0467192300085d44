import { useOrderChanges } from './useOrderChanges'
import { useCatchUp } from './useReconnected'

interface Fresh {
  isAlive?: boolean
  isBehind?: boolean
  isSinceReturn?: boolean
  refresh: () => unknown
}

/**
 * Keeps an answer or a list up to date while its page is open. `LoadedView` and all lists do so by themselves. What is `isAlive` is read
 * again when orders may have changed; anything else only if a failed network kept it from being read, and once that is back.
 */
export function useFresh(shown: Fresh, readAgain = shown.refresh) {
  useOrderChanges(() => shown.isAlive && readAgain(), shown)
  useCatchUp(shown, readAgain)
}
