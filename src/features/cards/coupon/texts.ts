import { jsonToDouble } from '~/api/client/read'
import { type CardCouponItem, couponThresholdLabel } from '~/api/rewards/coupons'

/** Writes the value of a coupon. If the user still pays 0.85 of a fee, that is 8.5折. */
export const couponValueText = ({ unit, val }: CardCouponItem) =>
  unit === '折' ? String(Number((jsonToDouble(val) * 10).toFixed(1))) : val

export const couponUnitText = ({ unit }: CardCouponItem) => (unit === '日元' ? '円' : unit)

/** Describes a coupon for screen readers if only a picture shows it. */
export const couponWords = (coupon: CardCouponItem) =>
  `${couponValueText(coupon)}${coupon.unit}${coupon.coupon_classification}，${couponThresholdLabel(coupon)}`

export function couponScopeText(coupon: CardCouponItem) {
  if (coupon.site_id.length === 1) return `仅${coupon.site_name}可用`
  return coupon.coupon_type ? '多物流方式可用' : '多站点可用'
}
