import { autorun, untracked } from 'mobx'
import { useEffect, useRef } from 'react'

/** If the page is covered then, waits until it is visible. */
export function useChange(read: () => unknown, act: () => unknown) {
  const lastValue = useRef(read())
  useEffect(
    () =>
      autorun(() => {
        const value = read()
        if (value === lastValue.current) return
        lastValue.current = value
        untracked(act)
      }),
    [read, act],
  )
}
