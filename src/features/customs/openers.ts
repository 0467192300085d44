import type { Order } from '~/api/orders/order'
import { userPage, userSheet } from '~/navigation/signInGuard'
import { coming } from '~/ui/state/coming'

interface OrderArgs {
  order_sn: string
}

/** The papers that the customs ask for. Answers true once they are handed in. */
export const openCustomsInspectionInfoPage = userPage<OrderArgs, boolean>(() => import('./inspection/InspectionPage'))

/** With what a parcel went through the customs. `pid` names its first goods. */
export const openCustomsReportPage = userPage<OrderArgs & { pid?: string }>(coming('清关信息'))

/** What the duty of a parcel comes to, once its freight is paid. Answers true for whoever wants to see the year's report. */
export const showTaxEstimateTip = userSheet<{ order: Order }, boolean>(coming('关税预估'))

export interface FilingArgs extends OrderArgs {
  /** The line, or its port, for which the goods are to be filed. */
  express_type: string
  filing_mode: number
}
/** Has the goods of an order filed at the customs. Answers true once that is asked for. */
export const openGoodsFilingPage = userPage<FilingArgs, boolean>(() => import('./filing/GoodsFilingPage'))

/** What the user would call a goods before the customs. */
export interface FilingAdvice {
  name: string
  model: string
}
/** Helps to say so exactly what a goods is that the customs know it. */
export const showFilingAdviceSheet = userSheet<{ pname: string; advice?: FilingAdvice }, FilingAdvice>(
  () => import('./filing/FilingAdviceSheet'),
)
