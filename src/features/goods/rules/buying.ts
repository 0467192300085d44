import type { GoodsModel } from '~/api/goods'
import { buyerLimits, goodsTypes, liveOrders, liveStatus, userBids } from '~/api/goods/codes'
import type { GoodsShippingFee } from '~/api/goods/fees'
import { buyModels } from '~/api/lists/codes'
import { siteIds } from '~/api/sellers/siteIds'
import { parseAmount } from '~/ui/text/price/amounts'
import { hasAuctionEnded } from './auctions'

export type PurchaseObstacle =
  /** The user can only read why. */
  | { kind: 'reason'; text: string }
  | { kind: 'level' | 'balance'; needed: number }
  /** The item is gone, so the page leads to similar ones. */
  | { kind: 'similar'; text: string }
  /** The site hasn't sent the price yet. */
  | { kind: 'price' }

const reason = (text: string): PurchaseObstacle => ({ kind: 'reason', text })
const unavailable = (text: string): PurchaseObstacle => ({ kind: 'similar', text })

const isForMembersOnly = ({ cat_check }: GoodsModel) =>
  Boolean(cat_check && cat_check.status > 0 && cat_check.type === buyerLimits.members)

const missingRequirement = ({ user_info }: GoodsModel): PurchaseObstacle | undefined => {
  const { level = 0, min_level = 0, user_balance = 0, min_balance = 0 } = user_info ?? {}
  if (level < min_level) return { kind: 'level', needed: min_level }
  return user_balance < min_balance ? { kind: 'balance', needed: min_balance } : undefined
}

/** Whether only some members may buy the item, and the user's level and balance suffice. */
export const meetsCategoryCheckLevel = (goods: GoodsModel) => isForMembersOnly(goods) && !missingRequirement(goods)

export const isBoughtAtOnce = (goods: GoodsModel) => goods.buy_model === buyModels.atOnce || meetsCategoryCheckLevel(goods)

/** Whether the service buys the item. It doesn't buy capsule toys, nor products with only past sales. */
export const isForSale = ({ others }: GoodsModel) => others?.goods_type !== goodsTypes.pastSales && !others?.gashapon_mode

export const isAuction = ({ others }: GoodsModel) => others?.goods_type === goodsTypes.auction

/** Whether the item has a price for companies that the site hasn't sent yet. No price is shown until then. */
export const isBusinessPriceGoods = ({ others }: GoodsModel) =>
  others?.fetch_one_more && others.api_price_type.toUpperCase() === 'BUSINESS'

export function obstacleOf(goods: GoodsModel): PurchaseObstacle | undefined {
  const { cat_check, shop, others, site_id } = goods
  if ((cat_check?.status ?? 0) > 0) {
    const obstacle = isForMembersOnly(goods) ? missingRequirement(goods) : reason('暂不支持购买')
    if (obstacle) return obstacle
  }
  const hasEnded = others?.auction !== undefined && hasAuctionEnded(others.auction)
  if (hasEnded && isAuction(goods)) return unavailable('竞拍已结束')
  if (hasEnded && site_id === siteIds.yahooAuctions) return reason('竞拍已结束')
  if (goods.sale_start_info?.status && goods.sale_start_info.text) return reason(goods.sale_start_info.text)
  if (goods.order_intercepted) return reason('已截单')
  if (goods.stock === 0 || goods.is_onsell === 0) return unavailable('当前商品无货')
  const { live_status, live_order_status, live_status_desc = '' } = shop?.live_info ?? {}
  if (shop?.site_id === siteIds.live && live_status === liveStatus.over && live_order_status === liveOrders.closed)
    return live_status_desc ? reason(live_status_desc) : undefined
  if (goods.rest_buy_count === 0) return reason('购买已达上限')
  if (goods.shipping_fee_jp === '-1') return reason('暂不支持购买')
  if (goods.user_auction?.auction_status === userBids.won && goods.user_auction.title) return reason(goods.user_auction.title)
  return undefined
}

export const cannotReachWarehouse = (fee?: GoodsShippingFee) => fee?.methods?.can_buy === 0 && !fee.methods.list.length

export function obstacleWithShipping(goods: GoodsModel, fee?: GoodsShippingFee): PurchaseObstacle | undefined {
  if (isBusinessPriceGoods(goods)) return { kind: 'price' }
  const obstacle = obstacleOf(goods)
  if (obstacle || fee?.methods?.can_buy !== 0) return obstacle
  if (cannotReachWarehouse(fee)) return reason('无可用日本物流')
  return isAuction(goods) ? reason('暂不支持购买') : undefined
}

/** Whether the item is so expensive that on its site it can hardly be cancelled or returned. */
export function isHighValue({ site_id, is_new, final_price_jp }: Pick<GoodsModel, 'site_id' | 'is_new' | 'final_price_jp'>) {
  return (site_id === siteIds.mercari || (site_id === siteIds.surugaya && !is_new)) && parseAmount(final_price_jp) > 16_000
}
