import { useEffect, useEffectEvent, useState } from 'react'
import { appEvents, type Changes } from '~/api/road/events'

/**
 * Acts when orders, bids, favourites or wishes for free purchase have changed, with the numbers of all of them; given one number, only
 * when that one is among them. While another page covers the one that calls this, it waits, and acts once for all that has changed
 * meanwhile.
 */
export function useEvents(type: keyof Changes, act: (numbers: string[]) => unknown, only?: string) {
  const [news] = useState(() => appEvents.follow(type))
  const catchUp = useEffectEvent(() => {
    const numbers = news()
    if (numbers && (only === undefined || numbers.includes(only))) act(numbers)
  })
  useEffect(() => {
    catchUp()
    return appEvents.subscribe(type, () => catchUp())
  }, [type])
}
