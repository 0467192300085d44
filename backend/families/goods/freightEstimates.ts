import type { orderGetShippingEstimateV2 } from '../../../src/api/goods/freight.ts'
import { chanceOf } from '../../catalogue/chance.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { postPage } from '../../catalogue/posts/records.ts'
import { goodsLink } from '../../catalogue/records.ts'
import { similarGoods } from '../../catalogue/search/search.ts'
import type { Family, Reply } from '../../family.ts'
import { lines } from '../../web/lines.ts'
import { goodsOrRefuse } from './goods.ts'

const merged = 20
const alone = 10

/** How one goods went home: for each 500 g the line has its price, and in a parcel with others the goods pays its share. */
function journeyOf(goods: Goods) {
  const chance = chanceOf(`journey ${goods.pid}`)
  const weight = chance.whole(3, 24) * 50
  const isMerged = chance.percent(50)
  const total = isMerged ? weight + chance.whole(10, 60) * 50 : weight
  const line = chance.oneOf(lines)
  const [post] = postPage({ about: goods }, 1, 1).list
  const fee = line.first + Math.max(0, Math.ceil(total / 500) - 1) * line.next
  return {
    site_id: goods.siteId,
    pimg: goods.pictures[0],
    pname: goods.nameZh,
    goods_action: goodsLink(goods.pid),
    share_action: post && `vo://mall/share/detail?post_id=${post.id}`,
    order_type: isMerged ? merged : alone,
    order_shipping_fee_jp: Math.round((fee * weight) / total),
    order_weight: weight,
    total_order_weight: total,
    shipping_way: line.name,
    use_logistics_day: chance.whole(5, 12),
  }
}

export const freightEstimates: Family = {
  '/Order/getShippingEstimateV2': ({ pid, ai_fast_filter }): Reply<typeof orderGetShippingEstimateV2> => {
    const goods = goodsOrRefuse(pid)
    const similar = similarGoods(goods, 40).filter(({ item, kind }) =>
      ai_fast_filter === '1' ? item === goods.item : kind === goods.kind,
    )
    const items = similar.slice(0, 4).map(journeyOf)
    const together = items.filter(({ order_type }) => order_type === merged).length
    return { items, total: items.length, merge_order_count: together, single_order_count: items.length - together }
  },
}
