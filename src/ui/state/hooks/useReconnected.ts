import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import { useChange } from './useChange'

const reconnects = () => connection.reconnects
const returnsAndUser = () => `${userStore.currentUserId} ${connection.reconnects}`

/** For things that failed to load: outdated data has `useAutoRefresh`. */
export const useReconnected = (act: () => unknown) => useChange(reconnects, act)

/**
 * For a component that replaces something that couldn't be loaded. Calls `load` once the back end is reachable, another user
 * signs in, or a hidden component becomes visible. `retry` is for taps. For each user, only one attempt runs at a time, since its
 * own response may count as a reconnection.
 */
export function useRetry(load: () => unknown, wasMissed: boolean) {
  const [isTrying, setIsTrying] = useState(false)
  const triesFor = useRef<string>(undefined)
  const retry = async () => {
    const user = userStore.currentUserId
    if (triesFor.current === user) return
    triesFor.current = user
    setIsTrying(true)
    try {
      await load()
    } finally {
      if (triesFor.current === user) {
        triesFor.current = undefined
        setIsTrying(false)
      }
    }
  }
  useEffect(wasMissed ? connection.markUnanswered : connection.markRefused, [])
  useChange(returnsAndUser, retry)
  return { retry, isTrying }
}

/** For components that only sometimes need `useReconnected`, such as a failed picture. */
export const WhenReconnected = observer(function WhenReconnected({ act }: { act: () => unknown }) {
  useReconnected(act)
  return null
})
