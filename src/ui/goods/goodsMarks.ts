import type { GoodsAuctionInfo, GoodsCorner, GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import { isNonZeroNumber } from '~/ui/text/format'
import { isPrice } from '~/ui/text/price/PriceText'

/** A goods as any list sends it, which is enough to draw its card. */
export type ShownGoods = Partial<GoodsListItem> & {
  corner?: GoodsCorner
  /** A picture in place of the site's own badge. */
  icon?: string
}

/** New and pre-ordered goods stand beside used ones there, each with a price of its own. */
export const sellsNewAndUsed = ({ site_id }: ShownGoods) => site_id === siteIds.surugaya

/** What a goods costs in both currencies. Where there is no new one, a used one's price counts. */
export const priceOf = ({ price_jp, price_rmb, old_price_jp, old_price_rmb }: ShownGoods) =>
  isPrice(price_jp) || isPrice(price_rmb) ? { jpy: price_jp, rmb: price_rmb } : { jpy: old_price_jp, rmb: old_price_rmb }

/** The discount on a picture or among tags, where only a number counts. */
export const discountOf = ({ discount }: ShownGoods) => (isNonZeroNumber(discount) ? `${discount}折` : '')

/** The discount beside a price. Words count there, too. */
export const pricedDiscountOf = ({ discount = '' }: ShownGoods) => (Number(discount) === 0 ? '' : `${discount}折`)

const saleOf = ({ super_deal }: ShownGoods) => (super_deal === 1 ? 'SALE' : '')

/** The bargain that stands beside a price. */
export const dealOf = (goods: ShownGoods) => pricedDiscountOf(goods) || saleOf(goods)

/** The bargain that an auction's prices come with: a sale is told before a discount. */
export const auctionDealOf = (goods: ShownGoods) => saleOf(goods) || pricedDiscountOf(goods)

/** The discount beside the price of a goods whose super deal is told on its picture. It needs a price that it is counted from. */
export const discountFromOrigin = (goods: ShownGoods) => (isPrice(goods.origin_price_jp) ? pricedDiscountOf(goods) : '')

/** The most pressing thing to say about an auction. */
export function ribbonOf(auction: GoodsAuctionInfo | undefined) {
  if (auction?.is_day_end) return { text: '本日终了', tone: 'rare' } as const
  if (auction && auction.is_shipping_free > 0) return { text: '免日本运费', tone: 'good' } as const
  if (auction && auction.is_new_arrival > 0) return { text: '最新上架', tone: 'plain' } as const
  return undefined
}
