import { useState } from 'react'
import { appEvents, type News } from '~/api/road/events'
import { useRest } from './useRest'

/**
 * Calls `act` when something of these kinds has happened, for a page to which that means more than reading again. It gets the numbers of all
 * that have changed. What happens while the page is covered or busy comes in one call, once it is at rest.
 */
export function useNews(act: (numbers: string[]) => unknown, ...kinds: News[]) {
  const [read] = useState(() => appEvents.follow(...kinds))
  useRest(() => {
    const numbers = read()
    if (numbers) act(numbers)
  })
}
