import { useEffect } from 'react'
import { pageSettled } from '~/device/idle'

/**
 * Loads the next page's code while the user fills in this one. If the phone goes offline meanwhile, the next page still opens,
 * and the user's input isn't lost.
 */
export const preload = (load: () => Promise<unknown>) =>
  void pageSettled()
    .then(load)
    .catch(() => {})

/**
 * Loads the next page's code once this one is rendered: `usePreload(loadOrderDetailPage)`. If the phone goes offline during a
 * payment, the app can still show the result.
 */
export const usePreload = (load: () => Promise<unknown>) => useEffect(() => preload(load), [load])
