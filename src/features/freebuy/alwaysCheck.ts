import { useEffect } from 'react'

/** Whether a page shows to which goods come by their links. Only the log of the clipboard's check tells of it. */
export const alwaysCheck = { isOn: false }

export const useAlwaysCheck = () =>
  useEffect(() => {
    alwaysCheck.isOn = true
    return () => {
      alwaysCheck.isOn = false
    }
  }, [])
