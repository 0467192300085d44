import { useEffect } from 'react'
import { useWhenIdle } from './useWhenIdle'

interface Shown {
  isStale: boolean
  handleCovered?: () => void
}

/** Reloads outdated data once the page is idle: `useAutoRefresh(sheet.request, sheet.load)`. Part of `QueryView` and lists. */
export function useAutoRefresh(shown: Shown, reload: () => unknown) {
  useWhenIdle(() => shown.isStale && reload())
  useEffect(() => () => shown.handleCovered?.(), [shown])
}
