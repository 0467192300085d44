import { expect, test } from 'vitest'
import { cardCouponItem, couponThresholdLabel } from '~/api/rewards/coupons'
import { couponScopeText, couponUnitText, couponValueText } from './texts'

test.each([
  [{ val: 500, unit: '日元' }, '500円'],
  [{ val: '0.85', unit: '折' }, '8.5折'],
  [{ val: 0.9, unit: '折' }, '9折'],
  [{ unit: '折' }, '0折'],
  [{ val: '免单' }, '免单'],
])('a coupon with %o is worth %s', (json, text) => {
  const coupon = cardCouponItem(json)
  expect(couponValueText(coupon) + couponUnitText(coupon)).toBe(text)
})

test.each([
  [{ order_min_price_jp: 3000, coupon_type: 8, site_id: ['ems'], site_name: 'EMS' }, '满3000円可用', '仅EMS可用'],
  [{ order_min_price_jp: 0, coupon_type: 8 }, '无门槛', '多物流方式可用'],
  [{ coupon_type: 1, site_id: ['1', '2', '3'], site_name: '煤炉' }, '无门槛', '多站点可用'],
])('a coupon with %o says "%s" and "%s"', (json, threshold, scope) => {
  const coupon = cardCouponItem(json)
  expect([couponThresholdLabel(coupon), couponScopeText(coupon)]).toEqual([threshold, scope])
})
