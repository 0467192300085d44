import { useState } from 'react'
import { appEvents, type EventKind } from '~/api/client/events'
import { useWhenIdle } from './useWhenIdle'

/**
 * Calls `act` when something of these kinds has happened, for a page to which that means more than reading again. It gets the numbers of all
 * that have changed. What happens while the page is covered or busy comes in one call, once it is at rest.
 */
export function useAppEvents(act: (numbers: string[]) => unknown, ...kinds: EventKind[]) {
  const [read] = useState(() => appEvents.follow(...kinds))
  useWhenIdle(() => {
    const numbers = read()
    if (numbers) act(numbers)
  })
}
