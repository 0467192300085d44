import { type Coupon, coupons } from '../catalogue/coupons.ts'
import { day } from '../catalogue/time.ts'
import { isNewcomer } from '../families/session.ts'
import type { Shopper } from '../market.ts'

export interface KeptCoupon {
  coupon: Coupon
  takenAt: number
}

/** What members have from before: coupons that nobody can take any more. */
export const earlierCoupons = (shopper: Shopper): KeptCoupon[] =>
  isNewcomer(shopper).value
    ? []
    : ['1006', '1002', '1003'].flatMap((id, place) => {
        const found = coupons.find((one) => one.id === id)
        return found ? [{ coupon: { ...found, id: `earlier-${id}` }, takenAt: Date.now() - (9 - place * 3) * day }] : []
      })
