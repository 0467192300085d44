import { type Family, Refusal } from '../family.ts'
import { remembered, type Shopper } from '../market.ts'

/** The coupons that a shopper was handed, by their ids. */
export const couponsOf = remembered((_: Shopper) => new Set<string>())

export const coupons: Family = {
  '/User/sendCoupon': ({ coupon_id = '' }, { user }) => {
    if (couponsOf(user).has(coupon_id)) throw new Refusal(1, '您已经领过这张优惠券了')
    couponsOf(user).add(coupon_id)
  },
}
