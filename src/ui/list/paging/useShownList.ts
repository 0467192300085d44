import { useDeferredValue, useMemo } from 'react'
import type { PagedChoice } from './PagedChoice'

/** The list to draw, with the choice that it belongs to. It follows the choice by a moment, so that chips and tabs answer at once. */
export function useShownList<Item>({ value, list }: PagedChoice<Item>) {
  return useDeferredValue(useMemo(() => ({ value, list }), [value, list]))
}
