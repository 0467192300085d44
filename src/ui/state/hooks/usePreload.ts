import { useEffect } from 'react'
import { pageSettled } from '~/device/idle'

/** If the phone goes offline while the user fills in this page, the next one still opens, and the input isn't lost. */
export const preload = (load: () => Promise<unknown>) =>
  void pageSettled()
    .then(load)
    .catch(() => {})

/** If the phone goes offline during a payment, the app can still show the result. */
export const usePreload = (load: () => Promise<unknown>) => useEffect(() => preload(load), [load])
