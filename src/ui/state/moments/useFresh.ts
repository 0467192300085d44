import { useEffect } from 'react'
import { useRest } from './useRest'

interface Shown {
  /** Whether it has to be read again. */
  isOld: boolean
  /** Hears that another page covers it. */
  neglect?: () => void
}

/** Reads again what is old, once the page is at rest: `useFresh(sheet.answer, sheet.load)`. `LoadedView` and all lists do so by themselves. */
export function useFresh(shown: Shown, readAgain: () => unknown) {
  useRest(() => shown.isOld && readAgain())
  useEffect(() => () => shown.neglect?.(), [shown])
}
