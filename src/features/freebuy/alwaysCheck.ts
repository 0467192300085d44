import { useEffect } from 'react'

/** How many pages are open that search for goods or take their links. While one opens over another, there are two. */
let shown = 0

/** Whether a page is open that searches for goods or takes their links. The log says so when the user has copied the same link again. */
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
