import { useEffect } from 'react'

/** Whether a page is open that takes links of goods. It only goes into the log, when a copied link is met again. */
export const alwaysCheck = { isOn: false }

export const useAlwaysCheck = () =>
  useEffect(() => {
    alwaysCheck.isOn = true
    return () => {
      alwaysCheck.isOn = false
    }
  }, [])
