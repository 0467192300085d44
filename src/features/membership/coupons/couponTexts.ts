import { jsonToDouble } from '~/api/client/read'
import { couponUnits } from '~/api/content/config'
import { couponThresholdLabel } from '~/api/rewards/coupons'
import { couponTypes } from '~/api/rewards/userCoupon'
import type { MonthlyCoupon } from './MonthlyCoupons'

export function worthOf({ coupon_info, coupon_unit }: MonthlyCoupon): [figure: string, unit: string] {
  const { val = '', coupon_type } = coupon_info ?? {}
  const value = jsonToDouble(val)
  if (coupon_type === couponTypes.creditSecond) return ['1', '张']
  if (!value) return ['免', '']
  // The discount is rounded, since computers store a rate such as 0.85 with a tiny error.
  return coupon_unit === couponUnits.rate ? [String(Math.round(value * 100) / 10), '折'] : [val, '円']
}

export function conditionsOf({ coupon_info }: MonthlyCoupon): string[] {
  if (!coupon_info) return ['无门槛']
  const { coupon_type, content, max_deduct_jp } = coupon_info
  if (coupon_type === couponTypes.creditSecond) return [content]
  return [
    couponThresholdLabel(coupon_info),
    jsonToDouble(max_deduct_jp) ? `最高抵扣${max_deduct_jp}円` : '',
    placeOf(coupon_info) || content,
  ].filter(Boolean)
}

/** Where a coupon can be used: on sites, whose ids are numbers, or for shipping methods, whose codes aren't. */
function placeOf({ site_id, site_name }: NonNullable<MonthlyCoupon['coupon_info']>) {
  const [first] = site_id
  if (first === undefined) return ''
  if (!/^\d+$/.test(first)) return '指定物流可用'
  return site_id.length > 1 ? '指定站点可用' : `${site_name}可用`
}
