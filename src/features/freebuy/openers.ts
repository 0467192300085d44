import { applicationStatus } from '~/api/freebuy/codes'
import type { ParsedLink } from '~/api/freebuy/freePurchase'
import type { SitesTabConfig } from '~/api/sellers/sites'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import { singletonPage } from '~/navigation/singletonPage'
import type { UserActionScene } from '~/stores/statistics'

export const freePurchaseListTabs = {
  pendingSubmit: '0',
  pendingReview: applicationStatus.inReview,
  pendingPay: applicationStatus.unpaid,
  refunding: applicationStatus.refused,
} as const
export type FreePurchaseListTab = keyof typeof freePurchaseListTabs

export const openFreePurchaseListPage = singletonPage(
  userPage<{ tab: FreePurchaseListTab }>(() => import('./lists/FreePurchaseListPage')),
)

export interface LinkArgs {
  link?: string
  /** The shops to show, if the page before has loaded them. */
  sites?: SitesTabConfig
}
/** Lets the user paste the link of an item in any Japanese shop. */
export const openFreePurchaseLinkPage = page<LinkArgs>(() => import('./link/FreePurchaseLinkPage'))

export interface FormArgs {
  /** Left out when the user changes a wish. */
  link?: string
  parsed?: ParsedLink
  /** The id of the wish to change. `site_id` is its shop. */
  cart_id?: string
  site_id?: string
  scene?: UserActionScene
}
/** Resolves with `true` once the item is a wish or an application. */
export const openFreePurchasePage = page<FormArgs, boolean>(() => import('./form/FreePurchasePage'))
