import type { Order } from '~/api/orders/order'
import type { OrderArgs } from '~/features/orders/openers'
import { page, popup } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'

/** The papers that the customs ask for. Answers true once they are handed in. */
export const openCustomsInspectionInfoPage = userPage<OrderArgs, boolean>(() => import('./inspection/CustomsInspectionInfoPage'))

/** With what a parcel went through the customs. `pid` names its first goods. */
export const openCustomsReportPage = userPage<OrderArgs & { pid?: string }>(() => import('./tax/paper/CustomsReportPage'))

/** What the duty of a parcel comes to, once its freight is paid. Answers true for whoever wants to see the year's report. */
export const showTaxEstimateTip = popup<{ order: Order }, boolean>(() => import('./tax/TaxEstimateTip'))

/** What the user declared to the customs, paid there and saved, year by year. */
export const openTaxCertificationPage = userPage(() => import('./tax/report/TaxReportPage'))

interface OrdersTariffQuery {
  order_sns: string[]
  /** The customs line; `NBHTT_CC` when left out. */
  express_type?: string
  reinforce_type?: string
}
interface GoodsTariffQuery {
  pid: string
  filing_mode: number
  express_type?: string
}
export interface TariffArgs {
  query: OrdersTariffQuery | GoodsTariffQuery
  is_superior_tax?: boolean
  scene?: UserActionScene
}
const loadTariffs = () => import('./tax/TariffEstimatePage')
const openGoodsTariffs = page<TariffArgs>(loadTariffs)
const openOrdersTariffs = userPage<TariffArgs>(loadTariffs)
/** What customs will ask for some orders, or for one goods, which anybody may ask. */
export const openTariffEstimatePage = (args: TariffArgs) => ('pid' in args.query ? openGoodsTariffs : openOrdersTariffs)(args)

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
export interface FilingAdviceArgs {
  pname: string
  advice?: FilingAdvice
  /** The customs have sent the goods back, and need at least a name. */
  isRequired?: boolean
}
/** Helps to say so exactly what a goods is that the customs know it. */
export const showFilingAdviceSheet = userSheet<FilingAdviceArgs, FilingAdvice>(() => import('./filing/FilingAdviceSheet'))
