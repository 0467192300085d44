import { useDeferredValue, useMemo } from 'react'
import type { PagedQueries } from './PagedQueries'

/**
 * The list to draw, and the value that it was chosen by. They follow the choice a moment later, so that chips
 * and tabs answer a tap at once.
 */
export function useShownList<Item>({ value, list }: PagedQueries<Item>) {
  return useDeferredValue(useMemo(() => ({ value, list }), [value, list]))
}
