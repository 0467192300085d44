import type { OrderGoods, OrderGoodsLine } from '~/api/orders/orderGoods'
import { type OrderStatus, orderStops } from '~/api/orders/status'
import { siteIds } from '~/api/sellers/siteIds'
import { stateOf } from './orderState'

type Line = OrderGoods | OrderGoodsLine

/** The item in a line of an order, without marks such as "sold out", which are about buying it now. */
export const goodsOf = (line: Line) => {
  const { pid = '', site_id = '', pname = '', pimg = '', img_sign, org_seller_id } = line.goods ?? {}
  return {
    pid: pid || line.pid,
    site_id: site_id || line.site_id,
    pname: pname || line.pname,
    pimg: pimg || ('pimg' in line ? line.pimg : ''),
    img_sign,
    org_seller_id,
  }
}

export const goodsWithTags = (line: OrderGoods) => {
  const { goods, pname, pimg, site_id, spu_str, tags_v2, tags } = line
  const discount = tags.length && !tags_v2.length ? goods?.discount : ''
  return { ...goodsOf(line), action: goods?.action, pname, pimg, site_id, spu_str, tags_v2, tags, discount }
}

/** Their goods are shipped differently. */
const sitesWithoutEstimate: string[] = [siteIds.own, siteIds.site24]

export function canEstimateFreight(status: OrderStatus | undefined, line: Line) {
  const { pid, site_id } = goodsOf(line)
  return stateOf({ order_status: status })?.stop === orderStops.seller && pid !== '' && !sitesWithoutEstimate.includes(site_id)
}

export const freightEstimateLink = (line: Line) => `vo://mall/express_prediction?pid=${encodeURIComponent(goodsOf(line).pid)}`
