import type { Order } from '~/api/orders/order'
import type { FilingMode } from '~/api/shipping/codes'
import type { OrderArgs } from '~/features/orders/openers'
import { type Opener, page, popup } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'

export const openCustomsInspectionInfoPage = userPage<OrderArgs, boolean>(() => import('./inspection/CustomsInspectionInfoPage'))

/** `pid` is the id of the item that is visible first. */
export const openCustomsReportPage = userPage<OrderArgs & { pid?: string }>(() => import('./tax/certificate/CustomsReportPage'))

/** Resolves with `true` if the user wants to see the report of the year. */
export const showTaxEstimateTip = popup<{ order: Order }, boolean>(() => import('./tax/TaxEstimateTip'))

/** The user's declarations, duties and savings, year by year. */
export const openTaxCertificationPage = userPage(() => import('./tax/report/TaxReportPage'))

interface OrdersTariffQuery {
  order_sns: string[]
  /** The code of the shipping method; `NBHTT_CC` when left out. */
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
/** For an item, the user needn't be signed in. */
export const openTariffEstimatePage: Opener<TariffArgs> = (args, link) =>
  ('pid' in args.query ? openGoodsTariffs : openOrdersTariffs)(args, link)

export interface FilingArgs extends OrderArgs {
  /** The code of the shipping method or port for which the items are filed. */
  express_type: string
  filing_mode: FilingMode
}
export const openGoodsFilingPage = userPage<FilingArgs, boolean>(() => import('./filing/GoodsFilingPage'))

/** The user's name for an item, for customs. */
export interface FilingAdvice {
  name: string
  model: string
}
export interface FilingAdviceArgs {
  pname: string
  advice?: FilingAdvice
  /** Whether the user must at least enter a name, since customs have refused the item. */
  isRequired?: boolean
}
export const showFilingAdviceSheet = userSheet<FilingAdviceArgs, FilingAdvice>(() => import('./filing/FilingAdviceSheet'))
