import { expect, test } from 'vitest'
import { userVipConfig } from '~/api/content/config'
import { conditionsOf, worthOf } from './couponTexts'
import type { MonthlyCoupon } from './MonthlyCoupons'

const coupon = (coupon_info: object, coupon_unit = 1) =>
  userVipConfig({ coupon_detail: [{ coupon_unit, coupon_info: { coupon_type: 1, ...coupon_info } }] })
    .coupon_detail[0] as MonthlyCoupon

test.each([
  [{ val: '500' }, 1, '500円'],
  [{ val: '0.85' }, 2, '8.5折'],
  [{ val: '0.8' }, 2, '8折'],
  [{ val: '0' }, 2, '免'],
  [{}, 1, '免'],
  [{ coupon_type: 10, val: '0' }, 1, '1张'],
])('the coupon %j in unit %i is worth %s', (info, unit, worth) => {
  expect(worthOf(coupon(info, unit)).join('')).toBe(worth)
})

test.each([
  [{}, ['无门槛']],
  [{ order_min_price_jp: 3000, max_deduct_jp: '800' }, ['满3000円可用', '最高抵扣800円']],
  [{ site_id: ['3'], site_name: '煤炉', content: '二手' }, ['无门槛', '煤炉可用']],
  [{ site_id: ['3', '13'], site_name: '煤炉' }, ['无门槛', '指定站点可用']],
  [{ site_id: ['ems'], site_name: 'EMS' }, ['无门槛', '指定物流可用']],
  [{ site_id: [], content: '任意包裹可用' }, ['无门槛', '任意包裹可用']],
  [{ coupon_type: 10, order_min_price_jp: 3000, content: '先发货后付款' }, ['先发货后付款']],
])('the coupon %j shows its conditions', (info, lines) => {
  expect(conditionsOf(coupon(info))).toEqual(lines)
})
