import { goodsOf, type OrderGoods, type OrderGoodsLine } from '~/api/orders/orderGoods'
import { type OrderStatus, orderStops } from '~/api/orders/status'
import { siteIds } from '~/api/sellers/siteIds'
import { stateOf } from './orderState'

type Line = OrderGoods | OrderGoodsLine

/** Their goods are shipped differently. */
const sitesWithoutEstimate: string[] = [siteIds.own, siteIds.site24]

export function canEstimateFreight(status: OrderStatus | undefined, line: Line) {
  const { pid, site_id } = goodsOf(line)
  return stateOf({ order_status: status })?.stop === orderStops.seller && pid !== '' && !sitesWithoutEstimate.includes(site_id)
}

export const freightEstimateLink = (line: Line) => `vo://mall/express_prediction?pid=${encodeURIComponent(goodsOf(line).pid)}`
