import { useEffect } from 'react'
import { pageStands } from '~/device/idle'

/** Loads the code of what opens next while the user still chooses, so that nothing of his choice is lost if the line dies meanwhile. */
export const haveAtHand = (load: () => Promise<unknown>) =>
  void pageStands()
    .then(load)
    .catch(() => {})

/**
 * Has the code of what opens next at hand once the page stands. Where something is paid for meanwhile, its outcome then shows even if the
 * line dies: `useAtHand(loadOrderDetailPage)`.
 */
export const useAtHand = (load: () => Promise<unknown>) => useEffect(() => haveAtHand(load), [load])
