import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { UserBound } from '~/stores/user/UserBound'
import { useReturned } from '~/ui/state/moments/useReturned'

/** The coins that the user has. */
export const coinWallet = new UserBound(() => coinAccount({}))

const catchUp = () => void coinWallet.refresh().catch(() => {})

/** Has them read anew whenever the page that calls this shows, at each sign-in, and for whoever may have spent some in another window. */
export function useFollowedCoins() {
  useEffect(coinWallet.follow, [])
  useReturned(catchUp)
}
