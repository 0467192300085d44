import type { OrderGoods, OrderGoodsLine } from '~/api/orders/orderGoods'
import { type OrderStatus, orderStops } from '~/api/orders/status'
import { siteIds } from '~/api/sellers/siteIds'
import { stateOf } from './kinds'

type Line = OrderGoods | OrderGoodsLine

/**
 * What a line of an order tells of its goods, be it by itself or not. Marks such as "sold out" say whether others can still buy it, and
 * stay out.
 */
export const goodsOf = (line: Line) => {
  const { pid = '', site_id = '', pname = '', pimg = '' } = line.goods ?? {}
  return {
    pid: pid || line.pid,
    site_id: site_id || line.site_id,
    pname: pname || line.pname,
    pimg: pimg || ('pimg' in line ? line.pimg : ''),
  }
}

/** The goods as its line in an order shows it: as it was bought, and with the tags that it has there. */
export const goodsOnLine = (line: OrderGoods) => {
  const { goods, pname, pimg, site_id, spu_str, tags_v2, tags } = line
  const discount = tags.length && !tags_v2.length ? goods?.discount : ''
  return { action: goods?.action, pid: goodsOf(line).pid, pname, pimg, site_id, spu_str, tags_v2, tags, discount }
}

/** Sites whose goods travel in a way of their own. */
const withoutEstimate: string[] = [siteIds.own, siteIds.site24]

/** Whether it can be told what such a goods usually costs on its way home: only while it is being bought. */
export function canEstimateFreight(status: OrderStatus | undefined, line: Line) {
  const { pid, site_id } = goodsOf(line)
  return stateOf({ order_status: status })?.stop === orderStops.seller && pid !== '' && !withoutEstimate.includes(site_id)
}

export const freightEstimateLink = (line: Line) => `vo://mall/express_prediction?pid=${encodeURIComponent(goodsOf(line).pid)}`
