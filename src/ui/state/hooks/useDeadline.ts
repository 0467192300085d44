import { useEffect, useEffectEvent, useRef } from 'react'
import { now } from '~/device/clock'

const maxTimerDelay = 2 ** 31 - 1

/** `moment` is in seconds since 1970. If the page is covered then, waits until it is visible. */
export function useDeadline(moment: number | undefined, act: () => unknown) {
  const ended = useRef<number>(undefined)
  const end = useEffectEvent(() => {
    ended.current = moment
    act()
  })
  useEffect(() => {
    if (!moment || moment === ended.current) return
    // Waits a second longer, since the back end's clock may be a little behind.
    const wait = Math.max(0, moment * 1000 - now()) + 1000
    if (wait > maxTimerDelay) return
    const timer = setTimeout(end, wait)
    return () => clearTimeout(timer)
  }, [moment])
}
