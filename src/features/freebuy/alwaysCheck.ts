import { useEffect } from 'react'

/** How many open pages search for goods or take their links. One may open above another. */
let shown = 0

/** Whether an open page searches for goods or takes their links. Only for the log, when the user copies the same link again. */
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
