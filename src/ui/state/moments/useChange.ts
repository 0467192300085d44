import { autorun, untracked } from 'mobx'
import { useEffect, useRef } from 'react'

/** Acts when something reads otherwise than before. On a page that is covered then, once that shows again. */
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
