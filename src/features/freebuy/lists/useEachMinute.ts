import { useEffect, useEffectEvent } from 'react'
import { foreground } from '~/device/foreground'

/** Calls `act` each minute while the user looks at the page, for things that the service changes without telling the app. */
export function useEachMinute(act: () => unknown) {
  const look = useEffectEvent(act)
  useEffect(() => {
    const timer = setInterval(() => foreground.isActive && look(), 60_000)
    return () => clearInterval(timer)
  }, [])
}
