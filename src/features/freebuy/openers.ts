import type { ParsedLink } from '~/api/freebuy/freePurchase'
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

/** Takes the link of goods that are to be bought anywhere in Japan. */
export const openFreePurchaseLinkPage = page<{ link?: string }>(() => import('./link/FreePurchaseLinkPage'))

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
