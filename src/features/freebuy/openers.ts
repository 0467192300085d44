import type { ParsedLink } from '~/api/freebuy/freePurchase'
import type { SitesTabConfig } from '~/api/sellers/sites'
import { loadOnce } from '~/device/loadOnce'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import { solePage } from '~/navigation/solePage'
import type { UserActionScene } from '~/stores/statistics'

/** The tabs of the free purchases, each with the status that the back end knows it by. */
export const freePurchaseListTabs = { pendingSubmit: '0', pendingReview: '10', pendingPay: '20', refunding: '30' } as const
export type FreePurchaseListTab = keyof typeof freePurchaseListTabs

export const loadFreePurchaseListPage = loadOnce(() => import('./lists/FreePurchaseListPage'))
/** What the user has asked for, and what became of it. */
export const openFreePurchaseListPage = solePage(userPage<{ tab: FreePurchaseListTab }>(loadFreePurchaseListPage))

export interface LinkArgs {
  link?: string
  /** The sites, where the page before knows them. */
  sites?: SitesTabConfig
}
/** Takes the link of goods that are to be bought anywhere in Japan. */
export const openFreePurchaseLinkPage = page<LinkArgs>(() => import('./link/FreePurchaseLinkPage'))

export interface FormArgs {
  /** The address of the goods. Left out where a wish is changed. */
  link?: string
  /** What is known of them already. */
  parsed?: ParsedLink
  /** The wish to be changed, and the shop that it is from. */
  cart_id?: string
  site_id?: string
  scene?: UserActionScene
}
/** Applies for goods that the service buys only on request. Answers true once they are asked for. */
export const openFreePurchasePage = page<FormArgs, boolean>(() => import('./form/FreePurchasePage'))
