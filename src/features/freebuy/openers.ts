import type { ParsedLink } from '~/api/freebuy/freePurchase'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'
import { coming } from '~/ui/state/coming'

/** The tabs of the free-purchase orders, each with the status that the back end knows it by. */
export const freePurchaseListTabs = { pendingSubmit: '0', pendingReview: '10', pendingPay: '20', refunding: '30' } as const
type FreePurchaseListTab = keyof typeof freePurchaseListTabs

export const openFreePurchaseListPage = userPage<{ tab: FreePurchaseListTab }>(coming('代购订单'))

/** Takes the link of goods that are to be bought anywhere in Japan. */
export const openFreePurchaseLinkPage = page<{ link?: string }>(coming('链接代购'))

/** Applies for goods that the service buys only on request. `parsed` is what is known of them already. */
export const openFreePurchasePage = page<{ link: string; parsed?: ParsedLink; scene?: UserActionScene }>(coming('悦拾购'))
