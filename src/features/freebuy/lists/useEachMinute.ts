import { useEffect, useEffectEvent } from 'react'
import { foreground } from '~/device/foreground'

/** For changes by the service that publish no event. */
export function useEachMinute(act: () => unknown) {
  const onMinute = useEffectEvent(act)
  useEffect(() => {
    const timer = setInterval(() => foreground.isActive && onMinute(), 60_000)
    return () => clearInterval(timer)
  }, [])
}
