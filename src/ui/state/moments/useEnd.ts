import { useEffect, useEffectEvent, useRef } from 'react'
import { now } from '~/device/clock'

/** Timers can't wait for longer. */
const longestWait = 2 ** 31 - 1

/** Acts once when a moment has come, in seconds since 1970. What ended while the page was covered is made up for once it shows. */
export function useEnd(moment: number | undefined, act: () => unknown) {
  const ended = useRef<number>(undefined)
  const end = useEffectEvent(() => {
    ended.current = moment
    act()
  })
  useEffect(() => {
    if (!moment || moment === ended.current) return
    // The back end's clock may be a little behind.
    const wait = Math.max(0, moment * 1000 - now()) + 1000
    if (wait > longestWait) return
    const timer = setTimeout(end, wait)
    return () => clearTimeout(timer)
  }, [moment])
}
