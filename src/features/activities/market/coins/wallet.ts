import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { foreground } from '~/device/foreground'
import { UserBound } from '~/stores/user/UserBound'

/** The coins that the user has. */
export const coinWallet = new UserBound(() => coinAccount({}))

const catchUp = () => void coinWallet.refresh().catch(() => {})

/**
 * Loads the user's coins again whenever the page that calls this shows, when another user signs in, and when coins may
 * have been spent in another window.
 */
export function useFollowedCoins() {
  useEffect(coinWallet.follow, [])
  useEffect(() => foreground.onReturn(catchUp), [])
}
