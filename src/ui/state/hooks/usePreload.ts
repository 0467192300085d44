import { useEffect } from 'react'
import { pageSettled } from '~/device/idle'

/**
 * Loads the code of the page that opens next while the user still fills in this one. If the network fails meanwhile, the next page opens
 * all the same, and nothing that they have chosen is lost.
 */
export const preload = (load: () => Promise<unknown>) =>
  void pageSettled()
    .then(load)
    .catch(() => {})

/**
 * Loads the code of the next page once this one is drawn: `usePreload(loadOrderDetailPage)`. If the network fails while the user pays, the
 * app can still show them the outcome.
 */
export const usePreload = (load: () => Promise<unknown>) => useEffect(() => preload(load), [load])
