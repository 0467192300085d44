import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import { useChange } from './useChange'

const returns = () => connection.reconnects
const returnsAndUser = () => `${userStore.currentUserId} ${connection.reconnects}`

/** Calls `act` when the back end answers again after it could not be reached: for what failed, since what is old has `useAutoRefresh`. */
export const useReconnected = (act: () => unknown) => useChange(returns, act)

/**
 * For a component that stands in for something that could not be loaded. It finds out whether the back end can be reached, and calls `load`
 * when it answers again, or when another user has signed in. If the component was hidden then, as behind a tab, it loads once it shows.
 * `retry` is for the user's taps. Each user has one try at a time: what answers it may also be what tells that the back end is back.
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
  useEffect(wasMissed ? connection.missed : connection.refused, [])
  useChange(returnsAndUser, retry)
  return { retry, isTrying }
}

/** Calls `act` when the back end is back, for components that only sometimes need this, such as a picture that didn't load. */
export const WhenReconnected = observer(function WhenReconnected({ act }: { act: () => unknown }) {
  useReconnected(act)
  return null
})
