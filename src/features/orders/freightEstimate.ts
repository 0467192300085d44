import type { OrderGoods, OrderGoodsLine } from '~/api/orders/orderGoods'
import { type OrderStatus, orderStatus } from '~/api/orders/status'
import { siteIds } from '~/api/sellers/siteIds'

type Line = OrderGoods | OrderGoodsLine

/** Sites whose goods travel in a way of their own. */
const withoutEstimate: string[] = [siteIds.own, siteIds.site24]

/** Whether it can be told what such a goods usually costs on its way home: only while it is being bought. */
export const canEstimateFreight = (status: OrderStatus | undefined, { goods, site_id }: Line) =>
  (status === orderStatus.paid || status === orderStatus.bought) &&
  Boolean(goods?.pid) &&
  !withoutEstimate.includes(goods?.site_id || site_id)

export const freightEstimateLink = ({ goods }: Line) => `vo://mall/express_prediction?pid=${encodeURIComponent(goods?.pid ?? '')}`
