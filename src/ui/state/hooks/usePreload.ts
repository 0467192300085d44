import { useEffect } from 'react'
import { pageSettled } from '~/device/idle'

/** Loads the next page's code in advance. It then opens even offline, and what the user has entered here isn't lost. */
export const preload = (load: () => Promise<unknown>) =>
  void pageSettled()
    .then(load)
    .catch(() => {})

export const usePreload = (load: () => Promise<unknown>) => useEffect(() => preload(load), [load])
