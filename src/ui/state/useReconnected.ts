import { autorun, untracked } from 'mobx'
import { useEffect, useRef } from 'react'
import { connection } from '~/stores/config/connection'

/** Acts when the back end answers again after it was away. On a page that is covered then, once that shows again. */
export function useReconnected(act: () => unknown) {
  const known = useRef(connection.returns)
  useEffect(
    () =>
      autorun(() => {
        if (connection.returns === known.current) return
        known.current = connection.returns
        untracked(act)
      }),
    [act],
  )
}

/** For whatever stands where something could not be loaded: finds out whether the back end is away, and loads once it is back. */
export function useRetry(load: () => unknown) {
  useEffect(connection.refused, [])
  useReconnected(load)
}

/** For what waits only now and then, such as a picture that broke. */
export function WhenReconnected({ act }: { act: () => unknown }) {
  useReconnected(act)
  return null
}
