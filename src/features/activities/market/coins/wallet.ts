import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { UserBound } from '~/stores/user/UserBound'

/** The coins that the user has. */
export const coinWallet = new UserBound(() => coinAccount({}))

/** Has them read anew whenever the page that calls this shows, and at each sign-in. */
export const useFollowedCoins = () => useEffect(coinWallet.follow, [])
