import { marketToday } from '../../catalogue/currentMarket.ts'
import { type Coupon, coupons } from '../../catalogue/prices/coupons.ts'
import { memoized, type Shopper } from '../../market.ts'
import { hasPaid } from '../standing.ts'
import { couponsOf, giveCoupon } from './coupons.ts'

const handedOut = memoized((_: ReturnType<typeof marketToday>) => new Map<string, number>())

export const copiesLeft = ({ id, count }: Coupon) => count - (handedOut(marketToday()).get(id) ?? 0)
export const copiesTaken = ({ id }: Coupon, shopper?: Shopper) =>
  shopper ? couponsOf(shopper).filter(({ coupon }) => coupon.id === id).length : 0
export const isOfferedTo = (coupon: Coupon, visitor?: Shopper) => !coupon.isForNewcomers || !visitor || !hasPaid(visitor)

export function handOut(coupon: Coupon, shopper: Shopper) {
  giveCoupon(shopper, coupon)
  handedOut(marketToday()).set(coupon.id, (handedOut(marketToday()).get(coupon.id) ?? 0) + 1)
}

export const couponsToTake = (shopper: Shopper) =>
  coupons.filter(
    (coupon) => isOfferedTo(coupon, shopper) && copiesLeft(coupon) > 0 && copiesTaken(coupon, shopper) < coupon.perShopper,
  )
