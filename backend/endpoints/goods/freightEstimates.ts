import type { FreightOrder, orderGetShippingEstimateV2 } from '../../../src/api/goods/freight.ts'
import { orderTypes } from '../../../src/api/orders/status.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import { cargoOf, pieceOf } from '../../catalogue/freight/cargo.ts'
import { filedEverywhere } from '../../catalogue/freight/filing.ts'
import { isLarge } from '../../catalogue/freight/weights.ts'
import { type Goods, goods as onSale } from '../../catalogue/goods.ts'
import { allPosts } from '../../catalogue/posts/posts.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { goodsLink } from '../../catalogue/records.ts'
import { similarGoods } from '../../catalogue/search/search.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { chargeYen, quoteLines } from '../../people/orders/shipping/freight.ts'
import { goodsOrRefuse } from './goods.ts'

const small = onSale.filter(({ price }) => price < 5000)

const postOn = (goods: Goods) => allPosts().find((post) => post.goods.includes(goods))

function parcelWith(goods: Goods, others: Goods[]) {
  const pieces = [goods, ...others].map((each) => ({
    ...pieceOf({ goods: each, count: 1, price: priceNow(each) }),
    filing: filedEverywhere,
  }))
  return { ...cargoOf(pieces, others.length > 0), isMeasured: true }
}

/** Agrees with the post of the item's buyer, if any. An item that travelled with others has its share of the price. */
function freightOrderRecord(goods: Goods): JsonOf<FreightOrder> {
  const random = randomFrom(`journey ${goods.pid}`)
  const post = postOn(goods)
  const others = post
    ? post.goods.filter((other) => other !== goods)
    : !isLarge(goods) && random.percent(50)
      ? [random.oneOf(small)]
      : []
  const parcel = parcelWith(goods, others)
  const offers = quoteLines(parcel, () => ({}), { percent: 100 }).filter(({ objection }) => !objection)
  const matchingOffer = offers.find(({ route }) => route.line.name === post?.expressType)
  const matchingPost = matchingOffer && post
  const { route, quote } = matchingOffer ?? random.oneOf(offers)
  const [ownGrams, other] = parcel.pieces.map(({ grams }) => grams)
  const fee = chargeYen(quote, 'line')
  return {
    site_id: goods.siteId,
    pimg: goods.pictures[0],
    pname: goods.nameZh,
    goods_action: goodsLink(goods.pid),
    share_action: matchingPost && `vo://mall/share/detail?post_id=${matchingPost.id}`,
    order_type: parcel.isMerged ? orderTypes.withChildren : orderTypes.single,
    order_shipping_fee_jp: Math.round((fee * (ownGrams ?? 0)) / ((ownGrams ?? 0) + (other ?? 0))),
    order_weight: ownGrams,
    total_order_weight: parcel.grams,
    shipping_way: route.line.name,
    use_logistics_day: matchingPost?.shippingDays ?? random.integer(...route.line.days),
  }
}

export const freightEstimates: Endpoints = {
  '/Order/getShippingEstimateV2': ({
    pid,
    ai_fast_filter,
  }: FieldsOf<typeof orderGetShippingEstimateV2>): ResponseOf<typeof orderGetShippingEstimateV2> => {
    const goods = goodsOrRefuse(pid)
    const ownBuyers = postOn(goods) ? [goods] : []
    const similar = [...ownBuyers, ...similarGoods(goods, 40)].filter(({ product, kind }) =>
      ai_fast_filter === '1' ? product === goods.product : kind === goods.kind,
    )
    // The same product weighs the same, and posts tell more about the journey.
    const worthOf = (item: Goods) => 2 * Number(item.product === goods.product) + Number(Boolean(postOn(item)))
    const items = similar
      .toSorted((a, b) => worthOf(b) - worthOf(a))
      .slice(0, 4)
      .map(freightOrderRecord)
    const together = items.filter(({ order_type }) => order_type === orderTypes.withChildren).length
    return { items, total: items.length, merge_order_count: together, single_order_count: items.length - together }
  },
}
