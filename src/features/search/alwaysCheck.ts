import { useEffect } from 'react'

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
