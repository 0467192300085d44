import { goodsOf, type OrderGoods, type OrderGoodsLine } from '~/api/orders/orderGoods'
import { type OrderStatus, orderSteps } from '~/api/orders/status'
import { siteIds } from '~/api/sellers/siteIds'
import { statusInfoOf } from './statusInfo'

type Line = OrderGoods | OrderGoodsLine

/** Their goods are shipped differently. */
const sitesWithoutEstimate: string[] = [siteIds.own, siteIds.site24]

export function canEstimateFreight(status: OrderStatus | undefined, line: Line) {
  const { pid, site_id } = goodsOf(line)
  return (
    statusInfoOf({ order_status: status })?.step === orderSteps.seller && pid !== '' && !sitesWithoutEstimate.includes(site_id)
  )
}

export const freightEstimateLink = (line: Line) => `vo://mall/express_prediction?pid=${encodeURIComponent(goodsOf(line).pid)}`
