import type { Shopper } from '../../market.ts'
import { couponsOf, type OwnedCoupon } from './coupons.ts'

export interface Pack {
  title: string
  /** In yen. */
  price: number
  /** The first one is valid from the day of the purchase. */
  coupons: OwnedCoupon[]
}

/** Coupon packs that members start with. They are no longer on sale. */
const sold = [
  { title: 'EMS立减券包', price: 480, couponId: 'earlier-1006' },
  { title: '国际运费省省包', price: 300, couponId: 'earlier-1002' },
]

export const packsOf = (shopper: Shopper): Pack[] =>
  sold.flatMap(({ couponId, ...pack }) => {
    const coupons = couponsOf(shopper).filter(({ coupon }) => coupon.id === couponId)
    return coupons.length ? { ...pack, coupons: coupons.sort((a, b) => a.startsAt - b.startsAt) } : []
  })
