import { useEffect } from 'react'
import { coinAccount } from '~/api/activities/coinMarket'
import { UserQuery } from '~/stores/user/UserQuery'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'

export const coinWallet = new UserQuery(() => coinAccount({}))

/** Keeps the number of coins up to date while the component shows. */
export function useCoinRefresh() {
  useEffect(coinWallet.startAutoRefresh, [])
  useAppEvents(() => coinWallet.refresh().catch(() => {}), 'absence')
}
