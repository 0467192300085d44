import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { UserQuery } from '~/stores/user/UserQuery'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'

export const coinWallet = new UserQuery(() => coinAccount({}))

const catchUp = () => void coinWallet.refresh().catch(() => {})

/**
 * Loads the user's coins again whenever the page that calls this shows, when another user signs in, and when coins may
 * have been spent in another window.
 */
export function useFollowedCoins() {
  useEffect(coinWallet.follow, [])
  useAppEvents(catchUp, 'absence')
}
