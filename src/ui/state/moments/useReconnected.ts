import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import { useChange } from './useChange'

const returns = () => connection.returns
const returnsAndUser = () => `${userStore.currentUserId} ${connection.returns}`

/** Acts when the back end answers again after it was away. */
export const useReconnected = (act: () => unknown) => useChange(returns, act)

/**
 * For whatever stands where something could not be loaded: finds out whether the back end is away, and loads once it is back, or once
 * somebody else asks, such as who has signed in again. What got no answer is tried again also where that shows only after the back end
 * came back, as behind a tab.
 */
export function useRetry(load: () => unknown, wasMissed: boolean) {
  useEffect(wasMissed ? connection.missed : connection.refused, [])
  useChange(returnsAndUser, load)
}

/** Reads again what could not be brought up to date meanwhile, and is shown as it was before. */
export const useCatchUp = (shown: { isBehind?: boolean }, catchUp: () => unknown) =>
  useReconnected(() => shown.isBehind && catchUp())

/** For what waits only now and then, such as a picture that broke. */
export const WhenReconnected = observer(function WhenReconnected({ act }: { act: () => unknown }) {
  useReconnected(act)
  return null
})
