import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { UserQuery } from '~/stores/user/UserQuery'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'

export const coinWallet = new UserQuery(() => coinAccount({}))

const catchUp = () => void coinWallet.refresh().catch(() => {})

export function useFollowedCoins() {
  useEffect(coinWallet.startAutoRefresh, [])
  useAppEvents(catchUp, 'absence')
}
