import { useEffect, useEffectEvent } from 'react'
import { foreground } from '~/device/foreground'

/** For changes by the service that publish no event. */
export function useEachMinute(act: () => unknown) {
  const look = useEffectEvent(act)
  useEffect(() => {
    const timer = setInterval(() => foreground.isActive && look(), 60_000)
    return () => clearInterval(timer)
  }, [])
}
