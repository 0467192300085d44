import type { GoodsAuctionInfo, GoodsCorner, GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import { isNonZeroNumber } from '~/ui/text/format'
import { isPrice } from '~/ui/text/price/PriceText'

export type ShownGoods = Partial<GoodsListItem> & {
  corner?: GoodsCorner
  /** A picture that replaces the site's badge. */
  icon?: string
}

export const sellsNewAndUsed = ({ site_id }: ShownGoods) => site_id === siteIds.surugaya

export const priceOf = ({ price_jp, price_rmb, old_price_jp, old_price_rmb }: ShownGoods) =>
  isPrice(price_jp) || isPrice(price_rmb) ? { jpy: price_jp, rmb: price_rmb } : { jpy: old_price_jp, rmb: old_price_rmb }

export const discountOf = ({ discount }: ShownGoods) => (isNonZeroNumber(discount) ? `${discount}折` : '')

/** The discount beside a price. Unlike `discountOf`, also shows a word instead of a number. */
const pricedDiscountOf = ({ discount = '' }: ShownGoods) => (Number(discount) === 0 ? '' : `${discount}折`)

const saleOf = ({ super_deal }: ShownGoods) => (super_deal === 1 ? 'SALE' : '')

export const dealOf = (goods: ShownGoods) => pricedDiscountOf(goods) || saleOf(goods)

export const auctionDealOf = (goods: ShownGoods) => saleOf(goods) || pricedDiscountOf(goods)

/** The discount beside the price if the picture shows the super deal. Empty without an original price. */
export const discountFromOrigin = (goods: ShownGoods) => (isPrice(goods.origin_price_jp) ? pricedDiscountOf(goods) : '')

export function ribbonOf(auction: GoodsAuctionInfo | undefined) {
  if (auction?.is_day_end) return { text: '本日终了', tone: 'warning' } as const
  if (auction?.is_shipping_free) return { text: '免日本运费', tone: 'good' } as const
  if (auction?.is_new_arrival) return { text: '最新上架', tone: 'plain' } as const
  return undefined
}
