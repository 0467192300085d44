import { couponThresholdLabel } from '~/api/rewards/coupons'
import { CouponType } from '~/api/rewards/userCoupon'
import { jsonToDouble } from '~/api/road/read'
import type { MonthlyCoupon } from './MonthlyCoupons'

/** What a coupon takes off, as a figure and its unit. */
export function worthOf({ coupon_info, coupon_unit }: MonthlyCoupon): [figure: string, unit: string] {
  const { val = '', coupon_type } = coupon_info ?? {}
  const value = jsonToDouble(val)
  if (coupon_type === CouponType.creditSecond) return ['1', '张']
  if (!value) return ['免', '']
  // A rate such as 0.85 has a tail of its own in a computer's figures.
  return coupon_unit === 2 ? [String(Math.round(value * 100) / 10), '折'] : [val, '円']
}

/** When it can be used, line by line. */
export function conditionsOf({ coupon_info }: MonthlyCoupon): string[] {
  if (!coupon_info) return ['无门槛']
  const { coupon_type, content, max_deduct_jp } = coupon_info
  if (coupon_type === CouponType.creditSecond) return [content]
  return [
    couponThresholdLabel(coupon_info),
    jsonToDouble(max_deduct_jp) ? `最高抵扣${max_deduct_jp}円` : '',
    placeOf(coupon_info) || content,
  ].filter(Boolean)
}

/** Sites are known by numbers, ways of shipping by other codes. */
function placeOf({ site_id, site_name }: NonNullable<MonthlyCoupon['coupon_info']>) {
  const [first] = site_id
  if (first === undefined) return ''
  if (!/^\d+$/.test(first)) return '指定物流可用'
  return site_id.length > 1 ? '指定站点可用' : `${site_name}可用`
}
