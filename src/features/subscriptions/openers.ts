import type { Subscription } from '~/api/lists/subscriptions'
import { dialog } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

export const openNewGoodsPage = userPage(() => import('./newGoods/NewGoodsPage'))

export interface SearchToSubscribe {
  siteId: string
  keyword: string
  filters: Record<string, string>
  sort: string
  translate: boolean
  /** Whether the user has searched for this keyword without a translation. */
  original?: boolean
}
export const openSubscribeSearchPage = userPage<SearchToSubscribe>(() => import('./SubscribeSearchPage'))

export const openSubscribeSellerPage = userPage<{ seller_id: string; site_id: string }>(() => import('./SubscribeSellerPage'))

export const openSubscriptionPage = userPage<{ subscription: Subscription }>(() => import('./SubscriptionPage'))

export const showSubscribeResult = dialog<{ failure?: string }>(() => import('./SubscribeResult'))
