import type { FreightOrder, orderGetShippingEstimateV2 } from '../../../src/api/goods/freight.ts'
import { orderTypes } from '../../../src/api/orders/status.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import { cargoOf, pieceOf } from '../../catalogue/freight/cargo.ts'
import { filedEverywhere } from '../../catalogue/freight/filing.ts'
import { isLarge } from '../../catalogue/freight/weights.ts'
import { type Goods, goods as onSale, visibleGoods } from '../../catalogue/goods.ts'
import { proportionalShare } from '../../catalogue/lists.ts'
import { allPosts } from '../../catalogue/posts/posts.ts'
import { type Random, randomFrom } from '../../catalogue/random.ts'
import { goodsLink } from '../../catalogue/records.ts'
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

/** The rest of the parcel of an item without a post: sometimes another small item. */
const randomCompanions = (goods: Goods, random: Random) => (!isLarge(goods) && random.percent(50) ? [random.oneOf(small)] : [])

/** Agrees with the post of the item's buyer, if any. An item that travelled with others has its share of the price. */
function freightOrderRecord(goods: Goods): JsonOf<FreightOrder> {
  const random = randomFrom(`journey ${goods.pid}`)
  const post = postOn(goods)
  const others = post ? post.goods.filter((other) => other !== goods) : randomCompanions(goods, random)
  const parcel = parcelWith(goods, others)
  const weights = parcel.pieces.map(({ grams }) => grams)

  const offers = quoteLines(parcel, () => ({}), { percent: 100 }).filter(({ objection }) => !objection)
  const postedOffer = offers.find(({ route }) => route.line.name === post?.expressType)
  const { route, quote } = postedOffer ?? random.oneOf(offers)
  // If the parcel can't travel as the post says, the record doesn't mention the post.
  const agreeingPost = postedOffer && post

  return {
    site_id: goods.siteId,
    pimg: goods.pictures[0],
    pname: goods.nameZh,
    goods_action: goodsLink(goods.pid),
    share_action: agreeingPost && `vo://mall/share/detail?post_id=${agreeingPost.id}`,
    order_type: parcel.isMerged ? orderTypes.withChildren : orderTypes.single,
    order_shipping_fee_jp: proportionalShare(chargeYen(quote, 'line'), weights, 0),
    order_weight: weights[0],
    total_order_weight: parcel.grams,
    shipping_way: route.line.name,
    use_logistics_day: agreeingPost?.shippingDays ?? random.integer(...route.line.days),
  }
}

const maxExamples = 4

/** Goods whose journeys tell most about an item's freight. The same product weighs the same, and posts tell more. */
function freightExamples(goods: Goods, isSameProduct: boolean) {
  const isSimilar = ({ product, kind }: Goods) => (isSameProduct ? product === goods.product : kind === goods.kind)
  const worthOf = (item: Goods) => 2 * Number(item.product === goods.product) + Number(Boolean(postOn(item)))
  const others = visibleGoods().filter((item) => item !== goods && isSimilar(item))
  const examples = postOn(goods) ? [goods, ...others] : others
  return examples.sort((a, b) => worthOf(b) - worthOf(a)).slice(0, maxExamples)
}

export const freightEstimates: Endpoints = {
  '/Order/getShippingEstimateV2': ({
    pid,
    ai_fast_filter,
  }: FieldsOf<typeof orderGetShippingEstimateV2>): ResponseOf<typeof orderGetShippingEstimateV2> => {
    const items = freightExamples(goodsOrRefuse(pid), ai_fast_filter === '1').map(freightOrderRecord)
    const together = items.filter(({ order_type }) => order_type === orderTypes.withChildren).length
    return { items, total: items.length, merge_order_count: together, single_order_count: items.length - together }
  },
}
