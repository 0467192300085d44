import { useDeferredValue, useMemo } from 'react'
import type { PagedQueries } from './PagedQueries'

/** Follows the choice a moment later, so that chips and tabs react to a tap at once. */
export function useShownList<Item>({ value, list }: PagedQueries<Item>) {
  return useDeferredValue(useMemo(() => ({ value, list }), [value, list]))
}
