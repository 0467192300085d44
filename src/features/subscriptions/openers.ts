import type { Subscription } from '~/api/lists/subscriptions'
import { dialog } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

/** New goods that the user subscribed to, and the subscriptions. */
export const openNewGoodsPage = userPage(() => import('./news/NewGoodsPage'))

export interface SearchToSubscribe {
  siteId: string
  keyword: string
  /** By their names, as requests carry them. */
  filters: Record<string, string>
  sort: string
  /** Whether keywords are translated where the user searched. */
  translate: boolean
  /** The keyword was searched for as it was typed all the same. */
  original?: boolean
}
/** Has the user told of new goods that a search finds. */
export const openSubscribeSearchPage = userPage<SearchToSubscribe>(() => import('./SubscribeSearchPage'))

/** Has the user told of new goods of a seller. */
export const openSubscribeSellerPage = userPage<{ seller_id: string; site_id: string }>(() => import('./SubscribeSellerPage'))

/** What was subscribed to, to be looked at, stopped, started again or deleted. */
export const openSubscriptionPage = userPage<{ subscription: Subscription }>(() => import('./SubscriptionPage'))

/** Says what became of a wish to subscribe: nothing went wrong unless there is a `failure`. */
export const showSubscribeResult = dialog<{ failure?: string }>(() => import('./SubscribeResult'))
