import { type Coupon, coupons } from '../catalogue/coupons.ts'
import { day, now } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'
import { isNewcomer } from './standing.ts'

interface KeptCoupon {
  coupon: Coupon
  takenAt: number
}

/** What a shopper was handed, the latest last. */
export const couponsOf = remembered(earlierCoupons)

export const giveCoupon = (shopper: Shopper, coupon: Coupon) => couponsOf(shopper).push({ coupon, takenAt: now() })

/** What members have from before: coupons that nobody can take any more. */
function earlierCoupons(shopper: Shopper): KeptCoupon[] {
  return isNewcomer(shopper)
    ? []
    : ['1006', '1002', '1003'].flatMap((id, place) => {
        const found = coupons.find((one) => one.id === id)
        return found ? [{ coupon: { ...found, id: `earlier-${id}` }, takenAt: now() - (9 - place * 3) * day }] : []
      })
}
