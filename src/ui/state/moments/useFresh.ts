import { useOrderChanges } from './useOrderChanges'
import { useCatchUp } from './useReconnected'

interface Fresh {
  isAlive?: boolean
  isBehind?: boolean
  refresh: () => unknown
}

/**
 * Keeps up to date what a page shows. `LoadedView` and all lists do so by themselves. What is `isAlive` is read again when orders may have
 * changed; everything else only when a dead line comes back before which it could not be read.
 */
export function useFresh(shown: Fresh, readAgain = shown.refresh) {
  useOrderChanges(() => shown.isAlive && readAgain())
  useCatchUp(shown, readAgain)
}
