import { autorun, untracked } from 'mobx'
import { useEffect, useRef } from 'react'

/** If the page is covered then, waits until it is visible. */
export function useChange(read: () => unknown, act: () => unknown) {
  const known = useRef(read())
  useEffect(
    () =>
      autorun(() => {
        const now = read()
        if (now === known.current) return
        known.current = now
        untracked(act)
      }),
    [read, act],
  )
}
