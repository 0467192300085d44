import { useEffect, useEffectEvent } from 'react'
import { foreground } from '~/device/foreground'

/** Acts once a minute while the user looks at the page, for what others do meanwhile without a word. */
export function useEachMinute(act: () => unknown) {
  const look = useEffectEvent(act)
  useEffect(() => {
    const timer = setInterval(() => foreground.isActive && look(), 60_000)
    return () => clearInterval(timer)
  }, [])
}
