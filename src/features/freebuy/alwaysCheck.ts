import { useEffect } from 'react'

/** How many pages that look for goods, or take links of them, are on the screen: two while one comes over the other. */
let shown = 0

/** Whether there is such a page. It only goes into the log, when a copied link is met again. */
export const alwaysCheck = {
  get isOn() {
    return shown > 0
  },
}

export const useAlwaysCheck = () =>
  useEffect(() => {
    shown++
    return () => {
      shown--
    }
  }, [])
