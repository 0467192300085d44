import type { GoodsAuctionInfo, GoodsCorner, GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import { isNonZeroNumber } from '~/ui/text/format'
import { isPrice } from '~/ui/text/price/PriceText'

/** An item as any list sends it, which is enough to draw its card. */
export type ShownGoods = Partial<GoodsListItem> & {
  corner?: GoodsCorner
  /** A picture that replaces the site's badge. */
  icon?: string
}

/** This site sells used goods beside new and pre-ordered ones, each at a price of its own. */
export const sellsNewAndUsed = ({ site_id }: ShownGoods) => site_id === siteIds.surugaya

/** What an item costs in both currencies. Where there is no new piece, the price of a used one counts. */
export const priceOf = ({ price_jp, price_rmb, old_price_jp, old_price_rmb }: ShownGoods) =>
  isPrice(price_jp) || isPrice(price_rmb) ? { jpy: price_jp, rmb: price_rmb } : { jpy: old_price_jp, rmb: old_price_rmb }

/** The discount for a place where only a number makes sense: on a picture, or among tags. */
export const discountOf = ({ discount }: ShownGoods) => (isNonZeroNumber(discount) ? `${discount}折` : '')

/** The discount for the place beside a price, where the back end may also send words. */
const pricedDiscountOf = ({ discount = '' }: ShownGoods) => (Number(discount) === 0 ? '' : `${discount}折`)

const saleOf = ({ super_deal }: ShownGoods) => (super_deal === 1 ? 'SALE' : '')

/** The discount or else the sale that stands beside a price. */
export const dealOf = (goods: ShownGoods) => pricedDiscountOf(goods) || saleOf(goods)

/** The sale or else the discount that stands beside the prices of an auction. */
export const auctionDealOf = (goods: ShownGoods) => saleOf(goods) || pricedDiscountOf(goods)

/** The discount beside the price of an item whose picture shows its super deal. Without an original price it says nothing. */
export const discountFromOrigin = (goods: ShownGoods) => (isPrice(goods.origin_price_jp) ? pricedDiscountOf(goods) : '')

/** The most pressing thing to say about an auction. */
export function ribbonOf(auction: GoodsAuctionInfo | undefined) {
  if (auction?.is_day_end) return { text: '本日终了', tone: 'rare' } as const
  if (auction?.is_shipping_free) return { text: '免日本运费', tone: 'good' } as const
  if (auction?.is_new_arrival) return { text: '最新上架', tone: 'plain' } as const
  return undefined
}
