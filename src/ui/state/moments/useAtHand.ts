import { useEffect } from 'react'
import { pageStands } from '~/device/idle'

/**
 * Has the code of what opens next at hand once the page stands. Where something is paid for meanwhile, its outcome then shows even if the
 * line dies: `useAtHand(loadOrderDetailPage)`.
 */
export const useAtHand = (load: () => Promise<unknown>) =>
  useEffect(
    () =>
      void pageStands()
        .then(load)
        .catch(() => {}),
    [load],
  )
