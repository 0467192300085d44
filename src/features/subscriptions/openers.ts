import type { Subscription } from '~/api/lists/subscriptions'
import { dialog } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

/** Shows the new goods that the user's subscriptions have found, and the subscriptions themselves. */
export const openNewGoodsPage = userPage(() => import('./newGoods/NewGoodsPage'))

export interface SearchToSubscribe {
  siteId: string
  keyword: string
  /** The values of the filters by their names, as requests send them. */
  filters: Record<string, string>
  sort: string
  /** Whether the search translates keywords. */
  translate: boolean
  /** Whether the user has searched for this keyword without a translation. */
  original?: boolean
}
/** Lets the user subscribe to the new goods that a search finds. */
export const openSubscribeSearchPage = userPage<SearchToSubscribe>(() => import('./SubscribeSearchPage'))

/** Lets the user subscribe to the new goods of a seller. */
export const openSubscribeSellerPage = userPage<{ seller_id: string; site_id: string }>(() => import('./SubscribeSellerPage'))

/** Shows a subscription, which the user can stop, start again or delete. */
export const openSubscriptionPage = userPage<{ subscription: Subscription }>(() => import('./SubscriptionPage'))

/** Tells the user that they have subscribed, or why that failed. */
export const showSubscribeResult = dialog<{ failure?: string }>(() => import('./SubscribeResult'))
