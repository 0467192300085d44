import { userPage } from '~/features/signin/guard'
import { page } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { coming } from '~/ui/state/coming'

export const openOutgoingPhotosPage = userPage<{ orderSn: string }>(coming('出库返图'))

export const openWarehouseVideoPage = userPage<{ orderSn: string }>(coming('仓库视频'))

export interface OrdersTariffQuery {
  orderSns: string[]
  /** The customs line; `NBHTT_CC` when left out. */
  expressType?: string
  reinforceType?: string
}
export interface GoodsTariffQuery {
  pid: string
  filingMode: number
  expressType?: string
}

/** What customs will ask for some orders, or for one goods. */
export const openTariffEstimatePage = page<{
  query: OrdersTariffQuery | GoodsTariffQuery
  isSuperiorTax?: boolean
  scene?: UserActionScene
}>(coming('关税预估'))

export const openTaxCertificationPage = userPage(coming('海关税单'))
