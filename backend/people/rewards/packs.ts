import type { Shopper } from '../../market.ts'
import { couponsOf, type OwnedCoupon } from './coupons.ts'

/** Several coupons that somebody bought together. */
export interface Pack {
  title: string
  /** What the pack has cost, in yen. */
  price: number
  /** The coupons of the pack. The first one can be used from the day of the purchase on. */
  coupons: OwnedCoupon[]
}

/** Coupon packs that are no longer on sale, and that members still have from before. */
const sold = [
  { title: 'EMS立减券包', price: 480, couponId: 'earlier-1006' },
  { title: '国际运费省省包', price: 300, couponId: 'earlier-1002' },
]

export const packsOf = (shopper: Shopper): Pack[] =>
  sold.flatMap(({ couponId, ...pack }) => {
    const coupons = couponsOf(shopper).filter(({ coupon }) => coupon.id === couponId)
    return coupons.length ? { ...pack, coupons: coupons.sort((a, b) => a.startsAt - b.startsAt) } : []
  })
