import { useEffect } from 'react'
import { useWhenIdle } from './useWhenIdle'

interface Shown {
  /** Whether it has to be read again. */
  isStale: boolean
  /** Hears that another page covers it. */
  neglect?: () => void
}

/** Reads again what is old, once the page is at rest: `useAutoRefresh(sheet.answer, sheet.load)`. `QueryView` and all lists do so by themselves. */
export function useAutoRefresh(shown: Shown, readAgain: () => unknown) {
  useWhenIdle(() => shown.isStale && readAgain())
  useEffect(() => () => shown.neglect?.(), [shown])
}
