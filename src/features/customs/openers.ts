import type { Order } from '~/api/orders/order'
import type { FilingMode } from '~/api/shipping/codes'
import type { OrderArgs } from '~/features/orders/openers'
import { page, popup } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'

/** Lets the user send the papers that customs ask for. Returns `true` once they are sent. */
export const openCustomsInspectionInfoPage = userPage<OrderArgs, boolean>(() => import('./inspection/CustomsInspectionInfoPage'))

/** Shows what was declared for a parcel. `pid` names the goods that shows first. */
export const openCustomsReportPage = userPage<OrderArgs & { pid?: string }>(() => import('./tax/certificate/CustomsReportPage'))

/** Tells the user about the duty of a parcel, once its freight is paid. Returns `true` if they want to see the report of the year. */
export const showTaxEstimateTip = popup<{ order: Order }, boolean>(() => import('./tax/TaxEstimateTip'))

/** What the user has declared to customs, paid and saved, year by year. */
export const openTaxCertificationPage = userPage(() => import('./tax/report/TaxReportPage'))

interface OrdersTariffQuery {
  order_sns: string[]
  /** The code of the line; `NBHTT_CC` when left out. */
  express_type?: string
  reinforce_type?: string
}
interface GoodsTariffQuery {
  pid: string
  filing_mode: FilingMode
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
/** The duty that customs will charge for some orders, or for one item. For an item, the user needn't be signed in. */
export const openTariffEstimatePage = (args: TariffArgs) => ('pid' in args.query ? openGoodsTariffs : openOrdersTariffs)(args)

export interface FilingArgs extends OrderArgs {
  /** The code of the line or port for which the goods are filed. */
  express_type: string
  filing_mode: FilingMode
}
/** Lets the user file the goods of an order at customs. Returns `true` once that is asked for. */
export const openGoodsFilingPage = userPage<FilingArgs, boolean>(() => import('./filing/GoodsFilingPage'))

/** What the user would call an item for customs. */
export interface FilingAdvice {
  name: string
  model: string
}
export interface FilingAdviceArgs {
  pname: string
  advice?: FilingAdvice
  /** Customs have refused the goods, so the user must at least name it. */
  isRequired?: boolean
}
/** Asks what the user would call an item, so that customs know what it is. */
export const showFilingAdviceSheet = userSheet<FilingAdviceArgs, FilingAdvice>(() => import('./filing/FilingAdviceSheet'))
