import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import { useChange } from './useChange'

const returns = () => connection.returns
const returnsAndUser = () => `${userStore.currentUserId} ${connection.returns}`

/** Calls `act` when the back end answers again after it could not be reached. */
export const useReconnected = (act: () => unknown) => useChange(returns, act)

/**
 * For a component that stands in for something that could not be loaded. It finds out whether the back end can be reached, and calls `load`
 * when it answers again, or when another user has signed in. If the component was hidden then, as behind a tab, it loads once it shows.
 */
export function useRetry(load: () => unknown, wasMissed: boolean) {
  useEffect(wasMissed ? connection.missed : connection.refused, [])
  useChange(returnsAndUser, load)
}

/** Brings something up to date that could not be read again while the back end was away. */
export const useCatchUp = (shown: { isBehind?: boolean }, catchUp: () => unknown) =>
  useReconnected(() => shown.isBehind && catchUp())

/** Calls `act` when the back end is back, for components that only sometimes need this, such as a picture that didn't load. */
export const WhenReconnected = observer(function WhenReconnected({ act }: { act: () => unknown }) {
  useReconnected(act)
  return null
})
