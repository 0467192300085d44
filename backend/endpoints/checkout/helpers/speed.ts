import type { CreditSecondInfo } from '../../../../src/api/checkout/checkout.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { type PurchaseItem, priceOf } from '../../../catalogue/prices/bill.ts'
import { type JsonOf, refuse } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { usableCoupons } from '../../../people/rewards/coupons.ts'

const speedCoupons = (shopper: Shopper) => usableCoupons(shopper).filter(({ coupon }) => coupon.goesFor === 'speed')

export const speedCouponOrRefuse = (shopper: Shopper) => speedCoupons(shopper)[0] ?? refuse(4113, '秒切券已用完')

/**
 * Offers to buy goods at once on 煤炉, where the first buyer gets them, unless they are fragile. At a lowered price, only the robot
 * can wait for it.
 */
export function speedOffer(shopper: Shopper, items: PurchaseItem[], isFragile = false): JsonOf<CreditSecondInfo> {
  const isHere = items.length > 0 && items.every(({ goods }) => goods.siteId === siteIds.mercari)
  const count = speedCoupons(shopper).length
  const isLowered = items.some((each) => priceOf(each) < each.goods.price)
  const canUse = isHere && !isFragile && !isLowered && items.length === 1 && count > 0
  return {
    show_entry: isHere,
    can_use: canUse,
    can_auto_purchase: isHere && !isFragile && !canUse,
    reasons: isFragile ? [{ reason_msg: '含易碎品的订单需要人工代购' }] : [],
    coupon: { count },
    credit_second_tips: '付款后立即下单，先于其他买家。',
    confirm_items: [
      { key: 'final', text: '下单后不能取消，也不能修改订单。', required: true },
      { key: 'note', text: '不再向卖家确认商品细节。', required: true },
    ],
    notice: { title: '信用秒切服务', msg: ['使用一张秒切券，付款后立即向卖家下单。', '卖家已售出时全额退款，秒切券一并退回。'] },
    auto_purchase_info: {
      notice: { title: '自动代购', msg: ['付款后由机器人自动下单，比人工更快。'] },
      confirm: { title: '开启自动代购请确认以下事项', msg: ['下单后不能取消。', '不支持备注和改价。'] },
    },
  }
}
