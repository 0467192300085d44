import { oneOf } from '../../../src/api/client/read.ts'
import type { goodsGetBidHistory, goodsGetServiceFeeByPriceJp } from '../../../src/api/goods/bids.ts'
import { largeChoices, shopLocations, userBids } from '../../../src/api/goods/codes.ts'
import type * as api from '../../../src/api/goods/index.ts'
import type {
  pageGetIndexRecommedList,
  RecommendFeedPage,
  RecommendGoodsItem,
  sendRecommendList,
} from '../../../src/api/goods/recommended.ts'
import { bidStatus } from '../../../src/api/orders/tabs.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { objectionToBuying } from '../../catalogue/amounts.ts'
import { type AuctionGoods, isAuction, priceNow, publicAuctionState } from '../../catalogue/auctions.ts'
import { goodsDetail, goodsDetailForNow, spuInfo } from '../../catalogue/detail/detail.ts'
import { shippingText, trackingFees } from '../../catalogue/detail/fees.ts'
import { buyers } from '../../catalogue/detail/remarks.ts'
import { sampleOf } from '../../catalogue/detail/samples/index.ts'
import { mergeRecords } from '../../catalogue/detail/samples/sample.ts'
import { translatedDetail, translatedOptions } from '../../catalogue/detail/translatedDetail.ts'
import { colourNames } from '../../catalogue/generators/wording.ts'
import { findGoods, type Goods, goodsOfSeller, onSaleBy, visibleGoods } from '../../catalogue/goods.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { latestGoodsOf, otherOffersOf, usedOffersOf } from '../../catalogue/offers.ts'
import { domesticShipping, identityFrom, laterShipping, paysShippingLater, serviceFee } from '../../catalogue/prices/fees.ts'
import { yenDigits } from '../../catalogue/prices/money.ts'
import { canBeAuthenticated } from '../../catalogue/prices/services.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { goodsLink, goodsRecord, siteLink } from '../../catalogue/records.ts'
import { similarGoods } from '../../catalogue/search/search.ts'
import { findSeller } from '../../catalogue/sellers.ts'
import { now } from '../../catalogue/time.ts'
import { type Endpoints, type Fields, type FieldsOf, type JsonOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { applicationsIn } from '../../people/applications.ts'
import { balanceOf } from '../../people/balance.ts'
import { sellerRecordFor } from '../../people/forShopper.ts'
import { largeChoicesOf } from '../../people/largeGoods.ts'
import { isFavourite } from '../../people/lists/favourites.ts'
import { footprintsOf } from '../../people/lists/footprints.ts'
import { auctionStateForBidder, bidStatusOf, placedBid, rivalBids } from '../../people/orders/bids.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { feeShareOf, levelOf } from '../../people/rewards/membership.ts'
import { questionPage } from '../../people/sellerMessages.ts'
import { colours } from '../../pictures/colours.ts'

export const goodsOrRefuse = (pid: string | undefined) => findGoods(pid) ?? refuse(3002, '商品不存在')

/** Expensive cards open only for shoppers who have signed in. */
const recommendedRecord = (item: Goods): JsonOf<RecommendGoodsItem> => ({
  ...goodsRecord(item, { inChinese: true }),
  login_rule: item.siteId === siteIds.magi && item.price >= identityFrom ? { type: 'need_login' } : undefined,
})

/** `mtime` is where the last page ended. */
function recommendations({ count, site_id, mtime }: Fields<'count'> & Partial<FieldsOf<typeof sendRecommendList>>) {
  const all = site_id ? latestGoodsOf(site_id) : visibleGoods()
  const from = Number(mtime) || 0
  const to = from + (Number(count) || 20)
  return {
    list: all.slice(from, to).map(recommendedRecord),
    mtime: to,
  } satisfies JsonOf<RecommendFeedPage>
}

/** The first list of recommendations on an item's page. */
const firstRecommendations = (goods: Goods) =>
  goods.siteId === siteIds.booth
    ? onSaleBy(goods.seller.id)
        .filter((item) => item !== goods)
        .sort((a, b) => b.listedAt - a.listedAt)
        .slice(0, 12)
    : similarGoods(goods, 12)

function shopperRecord(goods: Goods, visitor?: Shopper): JsonOf<api.GoodsModel> {
  if (!visitor) return { is_collect: false }
  return {
    is_collect: isFavourite(goods, visitor),
    user_info: { level: levelOf(visitor), user_balance: balanceOf(visitor).total },
    ...largeChoiceRecord(goods, visitor),
    ...ownBidRecord(goods, visitor),
    ...ownOrderRecord(goods, visitor),
  }
}

/** Tells a shopper that an item is sold out only because it waits for their own payment. */
function ownOrderRecord(goods: Goods, visitor: Shopper): JsonOf<api.GoodsModel> | undefined {
  if (goods.stock || !ordersOf(visitor).unpaidWith(goods)) return undefined
  return { notice: [{ text: '您已拍下这件商品，正在为您保留，请到“我的订单－待支付”付款。', color: '#a05d00' }] }
}

/** The shopper's earlier answer whether an item is large, so that the app doesn't ask again. */
function largeChoiceRecord({ pid }: Goods, visitor: Shopper) {
  const choice = largeChoicesOf(visitor).get(pid)
  return choice && { user_large_choice: choice, user_large_goods_ensure: { choice: false } }
}

function ownBidRecord(goods: Goods, visitor: Shopper): JsonOf<api.GoodsModel> | undefined {
  const order = isAuction(goods) && ordersOf(visitor).findBid(goods)
  if (!order) return undefined
  return {
    user_auction:
      bidStatusOf(order) === bidStatus.won
        ? { auction_status: userBids.won, title: '您已得标' }
        : { auction_status: userBids.running, title: '重新出价' },
  }
}

/** Amazon responds slowly, so the page of its goods first shows what the service already knows. */
const slowSite = siteIds.amazon

export const goods: Endpoints = {
  '/Page/getIndexRecommendListV1': (fields: FieldsOf<typeof sendRecommendList>) => recommendations(fields),
  '/Page/getIndexRecommedList': ({
    count,
  }: FieldsOf<typeof pageGetIndexRecommedList>): ResponseOf<typeof pageGetIndexRecommedList> => recommendations({ count }).list,
  '/Goods/detail': (
    { pid, fetch_one_more, refresh }: FieldsOf<typeof api.goodsDetail>,
    { market, visitor },
  ): ResponseOf<typeof api.goodsDetail> => {
    const found = goodsOrRefuse(pid)
    const refusal = sampleOf(found)?.refusal
    if (refusal && !applicationsIn(market).isReleased(found))
      throw new Refusal(refusal.code, refusal.message, refusal.data?.(found))
    if (visitor) footprintsOf(visitor).put(found)
    const isQuick = found.siteId === slowSite && fetch_one_more !== '1'
    const detail = (isQuick ? goodsDetailForNow : goodsDetail)(found, feeShareOf(visitor))
    return mergeRecords(detail, {
      ...shopperRecord(found, visitor),
      ask_third: detail.async_fetch?.ask_third ? detail.ask_third : questionPage(found, visitor),
      mtime: refresh === '1' ? Math.round(now() / 1000) : detail.mtime,
    })
  },
  '/Goods/getSpu': ({ pid }: FieldsOf<typeof api.goodsGetSpu>): ResponseOf<typeof api.goodsGetSpu> =>
    spuInfo(goodsOrRefuse(pid)) ?? {},
  '/Goods/getGoodsSpuConfig': (): ResponseOf<typeof api.goodsGetGoodsSpuConfig> => ({
    color_label: ['color'],
    color_vals: Object.fromEntries(colourNames.map(([colour, , name]) => [name, colours[colour][1]])),
  }),
  '/Goods/getSeller': ({ seller_id }: FieldsOf<typeof api.getSeller>, { visitor }) => {
    const seller = findSeller(seller_id)
    return { info: seller && sellerRecordFor(visitor, seller) }
  },
  '/Goods/getShopInJp': () => ({ shop_in_jp: { in_jp: shopLocations.japan, name: '东京' } }),
  '/Goods/getAuthenticate': ({
    pid,
  }: FieldsOf<typeof api.goodsGetAuthenticate>): ResponseOf<typeof api.goodsGetAuthenticate> => ({
    enable: canBeAuthenticated(goodsOrRefuse(pid)),
  }),
  '/Goods/getToAnother': ({ pid }: FieldsOf<typeof api.goodsGetToAnother>): ResponseOf<typeof api.goodsGetToAnother> => {
    const found = goodsOrRefuse(pid)
    if (found.isNew && usedOffersOf(found).length) {
      const query = new URLSearchParams({ site_id: found.siteId, url: siteLink(found) })
      return { flag: true, text: '查看二手', action: `vo://mall/goods_used_list?${query}` }
    }
    const cheaper = otherOffersOf(found).find((other) => priceNow(other) < priceNow(found))
    return cheaper ? { flag: true, text: '查看更低价', action: goodsLink(cheaper.pid) } : {}
  },
  '/Goods/checkGoodsSupportCheaper': ({ pid }: FieldsOf<typeof api.goodsCheckGoodsSupportCheaper>) => {
    const found = goodsOrRefuse(pid)
    return {
      goods_support_cheaper: found.siteId === siteIds.mercari && !objectionToBuying(found, false) && found.price > 2000,
    }
  },
  '/Goods/getRelShopShippingFee': ({
    pid,
  }: FieldsOf<typeof api.goodsGetRelShopShippingFee>): ResponseOf<typeof api.goodsGetRelShopShippingFee> => {
    const found = goodsOrRefuse(pid)
    const fee = domesticShipping(found)
    const ways = [
      { name: '宅急便', price: String(fee || 750) },
      { name: '定形外邮件', price: String(laterShipping) },
      { name: '其他方式', price: '' },
    ]
    const isCutOff = sampleOf(found)?.name === '无可用日本物流'
    return {
      shipping_fee_jp: String(fee),
      text: isCutOff ? '无可用日本物流' : shippingText(found, fee),
      ...trackingFees(found),
      methods: isCutOff
        ? { can_buy: 0, list: [] }
        : { can_buy: 1, list: ways.slice(0, 1), org_list: paysShippingLater(found) ? ways : ways.slice(0, 1) },
    }
  },
  '/Goods/relation': ({ pid }: FieldsOf<typeof api.goodsRelation>) =>
    firstRecommendations(goodsOrRefuse(pid)).map((item, index) => ({
      ...recommendedRecord(item),
      others: { pos: index % 2 ? 'related' : 'recommend' },
    })),
  '/Live/getOtherGoods': ({ pid }: FieldsOf<typeof api.liveGetOtherGoods>) =>
    goodsOfSeller(goodsOrRefuse(pid).seller.id).slice(0, 12).map(recommendedRecord),
  '/Goods/getServiceFeeByPriceJp': ({ price_jp, buy_count }: FieldsOf<typeof goodsGetServiceFeeByPriceJp>, { visitor }) => ({
    service_fee_jp: serviceFee(Number(price_jp) || 0, feeShareOf(visitor)) * (Number(buy_count) || 1),
  }),
  '/LargeGoods/setMark': ({ pid = '', choice }: FieldsOf<typeof api.largeGoodsSetMark>, { user }) => {
    largeChoicesOf(user).set(goodsOrRefuse(pid).pid, oneOf(largeChoices, largeChoices.unsure)(choice))
  },
  '/Goods/getBidHistory': ({ pid }: FieldsOf<typeof goodsGetBidHistory>, { visitor }): ResponseOf<typeof goodsGetBidHistory> =>
    bidHistory(goodsOrRefuse(pid), visitor),
  '/Translate/getGoodsDetailZh': (
    { pid }: FieldsOf<typeof api.translateGetGoodsDetailZh>,
    { visitor },
  ): ResponseOf<typeof api.translateGetGoodsDetailZh> => translatedDetail(goodsOrRefuse(pid), feeShareOf(visitor)),
  '/Translate/getGoodsOptionsZh': () => ({ translated: translatedOptions }),
  /** The host that recommends goods responds without the usual envelope. */
  '/api/i2i': ({ pid, page, pos }: FieldsOf<typeof api.recommendGetItemToItemGoods>) => {
    const found = goodsOrRefuse(pid)
    // An order's page has no other list of recommendations whose goods this one could repeat.
    const above = pos === 'order_detail' ? [] : firstRecommendations(found)
    const similar = similarGoods(found, 120).filter((item) => !above.includes(item))
    const index = Number(page) || 0
    const { list, hasMore } = pageOf(similar, index + 1)
    return Response.json({ similar_products: list.map(recommendedRecord), page: index, has_more: hasMore })
  },
}

interface BidRow extends ReturnType<typeof bidderRecord> {
  price: number
  at: number
  isOwn: boolean
}

/** The highest bid first. Of equal ones, the latest. */
function bidHistory(goods: Goods, visitor?: Shopper): ResponseOf<typeof goodsGetBidHistory> {
  if (!isAuction(goods)) return []
  const rows = [...latestBids(goods, visitor), ...plannedBids(goods)].sort((one, other) => other.price - one.price)
  return rows.map(({ at, price, isOwn, ...bidder }, index) => ({
    ...bidder,
    bid_price: yenDigits(price),
    is_highest_bidder: index === 0,
    is_current_user: isOwn,
    last_bid_timestamp: Math.round(at / 1000),
  }))
}

/** Bids that belong to the auction itself. */
function plannedBids(goods: AuctionGoods): BidRow[] {
  const { bids, begin, soldTo } = publicAuctionState(goods)
  // The buyer's bid is counted, too.
  const placedBids = goods.auction.bids.slice(0, soldTo ? bids - 1 : bids)
  return placedBids
    .map(({ bidder, price, after }) => ({
      ...bidderRecord(`bidder ${bidder} for ${goods.pid}`),
      price,
      at: begin + after,
      isOwn: false,
    }))
    .reverse()
}

/** The bid of the shopper who bought the item, or else the visitor's own with its rivals. */
function latestBids(goods: AuctionGoods, visitor?: Shopper): BidRow[] {
  const { price, endsAt, soldTo } = publicAuctionState(goods)
  if (soldTo) return [{ ...bidderRecord(`buyer of ${goods.pid}`), price, at: endsAt, isOwn: soldTo === visitor?.uid }]
  const ownOrder = visitor && ordersOf(visitor).findBid(goods)
  const ownBid = ownOrder && placedBid(ownOrder)
  if (!ownBid) return []
  const { price: currentPrice } = auctionStateForBidder(goods, ownOrder)
  const offeredPrice = ownOrder.stage === 'bidding' ? currentPrice : ownBid.price
  const rivals = rivalBids(ownOrder, currentPrice).map(({ sn, ...bid }) => ({
    ...bidderRecord(`bid ${sn}`),
    ...bid,
    isOwn: false,
  }))
  const ownRow = { ...bidderRecord(`shopper ${visitor.uid}`), price: offeredPrice, at: ownOrder.paidAt ?? 0, isOwn: true }
  return [ownRow, ...rivals.reverse()]
}

function bidderRecord(seed: string) {
  const random = randomFrom(seed)
  const sign = () => random.oneOf([...'abcdefghikmnoprstuy123456789'])
  return {
    bidder_name: `${sign()}*****${sign()}`,
    bidder_avatar: random.oneOf(buyers).avatar,
    bidder_rating: Math.floor(random.next() ** 3 * 900),
  }
}
