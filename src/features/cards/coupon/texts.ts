import { type CardCouponItem, couponThresholdLabel } from '~/api/rewards/coupons'
import { jsonToDouble } from '~/api/road/read'

/** A fee of which 0.85 is left to pay is written as 8.5折. */
export const couponValueText = ({ unit, val }: CardCouponItem) =>
  unit === '折' ? String(Number((jsonToDouble(val) * 10).toFixed(1))) : val

export const couponUnitText = ({ unit }: CardCouponItem) => (unit === '日元' ? '円' : unit)

/** What a coupon that is only drawn in a picture says. */
export const couponWords = (coupon: CardCouponItem) =>
  `${couponValueText(coupon)}${coupon.unit}${coupon.coupon_classification}，${couponThresholdLabel(coupon)}`

const isForShipping = ({ coupon_type }: CardCouponItem) => coupon_type === 8 || coupon_type === 9

export function couponScopeText(coupon: CardCouponItem) {
  if (coupon.site_id.length === 1) return `仅${coupon.site_name}可用`
  return isForShipping(coupon) ? '多物流方式可用' : '多站点可用'
}
