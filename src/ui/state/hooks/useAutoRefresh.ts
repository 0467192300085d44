import { useEffect } from 'react'
import { useWhenIdle } from './useWhenIdle'

interface Shown {
  isStale: boolean
  /** Called when another page covers it. */
  neglect?: () => void
}

/** Reloads outdated data once the page is idle: `useAutoRefresh(sheet.request, sheet.load)`. Part of `QueryView` and lists. */
export function useAutoRefresh(shown: Shown, readAgain: () => unknown) {
  useWhenIdle(() => shown.isStale && readAgain())
  useEffect(() => () => shown.neglect?.(), [shown])
}
