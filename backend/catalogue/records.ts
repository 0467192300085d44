import type { GoodsAuctionInfo, GoodsListItem } from '../../src/api/goodsListItem.ts'
import { auctionAt } from './auctions.ts'
import type { Goods } from './goods.ts'
import { yenText, yuanText } from './money.ts'

export const goodsLink = (pid: string) => `vo://mall/goods_detail?pid=${pid}`

/** A goods as lists of goods carry it: with its Japanese name, or the Chinese one where the back end has translated it. */
export function goodsRecord(goods: Goods, { inChinese = false, isCollected = false } = {}): Partial<GoodsListItem> {
  const price = goods.auction ? auctionAt({ ...goods, auction: goods.auction }).price : goods.price
  return {
    id: goods.pid,
    pid: goods.pid,
    origin_pid: goods.pid,
    action: goodsLink(goods.pid),
    site_id: goods.siteId,
    pname: inChinese ? goods.nameZh : goods.name,
    pimg: goods.pictures[0],
    org_img: goods.pictures[0],
    img_sign: goods.pid,
    org_seller_id: goods.seller.id,
    quality: inChinese ? goods.condition.nameZh : goods.condition.name,
    price_jp: yenText(price),
    price_rmb: yuanText(price),
    goods_price_jp: yenText(price),
    goods_price_rmb: yuanText(price),
    final_price_jp: yenText(price),
    final_price_rmb: yuanText(price),
    origin_price_jp: yenText(goods.priceBefore),
    origin_price_rmb: yuanText(goods.priceBefore),
    old_price_jp: yenText(goods.usedPrice),
    old_price_rmb: yuanText(goods.usedPrice),
    discount: goods.priceBefore ? `${Math.round((goods.price / goods.priceBefore) * 100) / 10}折` : undefined,
    is_pre_sale: Number(Boolean(goods.presaleTime)),
    have_stock: Number(goods.stock > 0),
    status: 1,
    is_collect: Number(isCollected),
    auction: auctionRecord(goods),
  }
}

/** The auction block of goods that are up for auction. */
export function auctionRecord({ auction, ...goods }: Goods): GoodsAuctionInfo | undefined {
  if (!auction) return undefined
  const { price, bids, endsAt, step, hasEnded } = auctionAt({ ...goods, auction })
  return {
    bid_type: auction.buyNowPrice ? [1, 2] : [1],
    status: hasEnded ? 2 : 1,
    bid_time_tips: '',
    tax_rate: 0,
    discount: '',
    current_price_jp: yenText(price) ?? '',
    current_price_rmb: yuanText(price) ?? '',
    buy_now_price_jp: yenText(auction.buyNowPrice) ?? '',
    buy_now_price_rmb: yuanText(auction.buyNowPrice) ?? '',
    bid_add_step: step,
    auction_count: bids,
    end_time: new Date(endsAt).toISOString(),
    auction_end_time: Math.round(endsAt / 1000),
    is_new_arrival: 0,
    is_shipping_free: 0,
    is_day_end: endsAt - Date.now() < 86_400_000,
    allow_future_bid: true,
  }
}
