import { useEffect } from 'react'
import { useWhenIdle } from './useWhenIdle'

interface RefreshableRequest {
  isStale: boolean
  handleCovered?: () => void
}

/** Reloads outdated data once the page is idle: `useAutoRefresh(sheet.request, sheet.load)`. Part of `QueryView` and lists. */
export function useAutoRefresh(request: RefreshableRequest, reload: () => unknown) {
  useWhenIdle(() => request.isStale && reload())
  useEffect(() => () => request.handleCovered?.(), [request])
}
