import { auctionRuns, bidTypes, saleStatus } from '../../src/api/lists/codes.ts'
import type { GoodsAuctionInfo, GoodsListItem } from '../../src/api/lists/goodsListItem.ts'
import { sellerTypes } from '../../src/api/sellers/codes.ts'
import type { SellerInfo } from '../../src/api/sellers/sellerInfo.ts'
import { siteIds } from '../../src/api/sellers/siteIds.ts'
import type { JsonOf } from '../endpoint.ts'
import { auctionStateForShopper, canBidLate, isAuction, priceNow } from './auctions.ts'
import { type Goods, onSaleBy } from './goods.ts'
import { otherOffersOf } from './offers.ts'
import { postsOnGoodsOf } from './posts/posts.ts'
import { isShippingFree } from './prices/fees.ts'
import { yenDigits, yuanDigits } from './prices/money.ts'
import type { Seller } from './sellers.ts'
import { dateText, day, now, timeText } from './time.ts'

export function siteLink({ siteId, pid, page }: Goods) {
  if (page) return page
  const [id] = pid.split('-')
  switch (siteId) {
    case siteIds.mercari:
      return `https://jp.mercari.com/item/${id}`
    case siteIds.yahooAuctions:
      return `https://page.auctions.yahoo.co.jp/jp/auction/${id}`
    case siteIds.amazon:
      return `https://www.amazon.co.jp/dp/${id}`
    case siteIds.rakuten:
      return `https://item.rakuten.co.jp/shop/${id}/`
    default:
      return `https://shop-${siteId}.test/items/${id}`
  }
}

export const goodsLink = (pid: string) => `vo://mall/goods_detail?pid=${pid}`

export const branchesLink = ({ pid, siteId }: Goods) => `vo://mall/goods_rel_seller?origin_pid=${pid}&site_id=${siteId}`

export function usedPriceOf(goods: Goods) {
  if (goods.siteId !== siteIds.surugaya) return undefined
  return goods.isNew ? otherOffersOf(goods).find(({ isNew }) => !isNew)?.price : goods.price
}

const discountOf = ({ price, priceBefore }: Goods) => priceBefore && price / priceBefore

/** In tenths of the earlier price: "8.5". */
function discountText(goods: Goods) {
  const share = discountOf(goods)
  return share ? (share * 10).toFixed(1).replace('.0', '') : undefined
}

export function goodsRecord(goods: Goods, { inChinese = false, isCollected = false } = {}): JsonOf<GoodsListItem> {
  const price = priceNow(goods)
  const usedPrice = usedPriceOf(goods)
  // On sites that sell both new and used items, the price of a used one has its own field.
  const newPrice = usedPrice && !goods.isNew ? undefined : price
  const share = discountOf(goods)
  return {
    id: goods.pid,
    pid: goods.pid,
    origin_pid: goods.pid,
    action: goods.page ? `vo://mall/http?url=${encodeURIComponent(goods.page)}` : goodsLink(goods.pid),
    site_id: goods.siteId,
    pname: inChinese ? goods.nameZh : goods.name,
    pimg: goods.pictures[0],
    org_img: goods.pictures[0],
    img_sign: goods.pid,
    org_seller_id: goods.seller.id,
    price_jp: yenDigits(newPrice) ?? '',
    price_rmb: yuanDigits(newPrice) ?? '',
    goods_price_jp: yenDigits(price),
    goods_price_rmb: yuanDigits(price),
    final_price_jp: yenDigits(price),
    final_price_rmb: yuanDigits(price),
    origin_price_jp: yenDigits(goods.priceBefore),
    origin_price_rmb: yuanDigits(goods.priceBefore),
    old_price_jp: yenDigits(usedPrice),
    old_price_rmb: yuanDigits(usedPrice),
    discount: discountText(goods),
    super_deal: Number(Boolean(share && share < 0.6)),
    is_pre_sale: Boolean(goods.presaleTime),
    have_stock: Number(goods.stock > 0),
    status: goods.stock ? saleStatus.onSale : saleStatus.sold,
    is_collect: isCollected,
    auction: auctionRecord(goods),
  }
}

export function auctionRecord(goods: Goods, moment?: number): GoodsAuctionInfo | undefined {
  if (!isAuction(goods)) return undefined
  const { auction } = goods
  const { price, bids, endsAt, step, hasEnded } = auctionStateForShopper(goods, moment)
  return {
    bid_type: [
      ...(auction.buyNowPrice === auction.startPrice ? [] : [bidTypes.bid]),
      ...(auction.buyNowPrice ? [bidTypes.buyNow] : []),
    ],
    status: hasEnded ? auctionRuns.over : auctionRuns.running,
    bid_time_tips: '',
    tax_rate: 0,
    discount: discountText(goods) ?? '',
    current_price_jp: yenDigits(price) ?? '',
    current_price_rmb: yuanDigits(price) ?? '',
    buy_now_price_jp: yenDigits(auction.buyNowPrice) ?? '',
    buy_now_price_rmb: yuanDigits(auction.buyNowPrice) ?? '',
    bid_add_step: step,
    auction_count: bids,
    end_time: timeText(endsAt),
    auction_end_time: Math.round(endsAt / 1000),
    is_new_arrival: now() - goods.listedAt < 2 * day,
    is_shipping_free: isShippingFree(goods),
    is_day_end: !hasEnded && dateText(endsAt) === dateText(now()),
    allow_future_bid: canBidLate(endsAt),
  }
}

export const variantText = ({ colour, size }: Goods) => [colour?.[2], size].filter(Boolean).join('/')

export const sellerRecord = (seller: Seller): JsonOf<SellerInfo> => ({
  id: seller.id,
  org_seller_id: seller.id,
  site_id: seller.siteId,
  action: `vo://mall/seller?site_id=${seller.siteId}&seller_id=${seller.id}`,
  photo_url: seller.avatar,
  logo: seller.avatar,
  name: seller.nameZh,
  name_manual: seller.nameZh,
  name_jp: seller.name,
  introduction: seller.introduction,
  badge_desc: seller.isBusiness ? '' : seller.score >= 4.6 ? '已实名认证' : '未实名认证',
  quick_shipper: seller.goodRatings % 3 === 0 ? '48小时内发货' : '',
  shop_type: seller.isBusiness && seller.siteId === siteIds.mercari,
  seller_type: seller.isBusiness ? sellerTypes.shop : sellerTypes.person,
  is_business: seller.isBusiness,
  is_business_desc: seller.isBusiness ? '企业卖家' : '',
  is_trusted: seller.badRatings === 0,
  tag_brand: seller.siteId === siteIds.rakuten && seller.score >= 4.7,
  tag_hot: seller.siteId === siteIds.rakuten && seller.goodRatings > 12,
  // Each comment is by somebody who has bought.
  vo_sale_cnt: Math.ceil(seller.goodRatings / 2) + postsOnGoodsOf(seller).length,
  comment_cnt: postsOnGoodsOf(seller).length,
  num_ratings: String(seller.ratings.length),
  num_sell_items: String(onSaleBy(seller.id).length),
  goods_cnt: String(onSaleBy(seller.id).length),
  ratings: { good: seller.goodRatings, bad: seller.badRatings },
  review_ratio: Math.round((seller.goodRatings / seller.ratings.length) * 1000) / 1000,
  star_rating_score: seller.score.toFixed(1),
  review: { score: seller.score.toFixed(1) },
  show_block_seller: true,
  support_search: true,
})
