import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { UserBound } from '~/stores/user/UserBound'
import { useNews } from '~/ui/state/moments/useNews'

/** The coins that the user has. */
export const coinWallet = new UserBound(() => coinAccount({}))

const catchUp = () => void coinWallet.refresh().catch(() => {})

/**
 * Loads the user's coins again whenever the page that calls this shows, when another user signs in, and when coins may
 * have been spent in another window.
 */
export function useFollowedCoins() {
  useEffect(coinWallet.follow, [])
  useNews(catchUp, 'absence')
}
