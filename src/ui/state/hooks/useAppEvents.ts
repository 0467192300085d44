import { useState } from 'react'
import { appEvents, type EventKind } from '~/api/client/events'
import { useWhenIdle } from './useWhenIdle'

/**
 * Calls `act` after these events, for pages that must do more than reload. It receives the numbers of everything that has
 * changed. Events while the page is covered or busy come in one call, once it is idle.
 */
export function useAppEvents(act: (numbers: string[]) => unknown, ...kinds: EventKind[]) {
  const [read] = useState(() => appEvents.trackChanges(...kinds))
  useWhenIdle(() => {
    const numbers = read()
    if (numbers) act(numbers)
  })
}
