import { autorun, untracked } from 'mobx'
import { useEffect, useRef } from 'react'

/** Calls `act` when the value that `read` answers has changed. If the page is covered then, it does so once the page shows again. */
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
