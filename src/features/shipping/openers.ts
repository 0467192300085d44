import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'
import { coming } from '~/ui/state/coming'

export const openOutgoingPhotosPage = userPage<{ order_sn: string }>(coming('出库返图'))

export const openWarehouseVideoPage = userPage<{ order_sn: string }>(coming('仓库视频'))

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

/** What customs will ask for some orders, or for one goods. */
export const openTariffEstimatePage = page<{
  query: OrdersTariffQuery | GoodsTariffQuery
  is_superior_tax?: boolean
  scene?: UserActionScene
}>(coming('关税预估'))

export const openTaxCertificationPage = userPage(coming('海关税单'))

interface OrderArgs {
  order_sn: string
}
/** Chooses how an order travels home, and pays for it. */
export const openLogisticsSelectionPage = userPage<OrderArgs>(coming('选择邮寄方式'))

/** Puts several orders into one parcel. `order_sns` are ticked from the start. */
export const openMergeOrderPage = userPage<{ order_sns?: string[] }>(coming('申请合单'))
