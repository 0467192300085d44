import { today } from '../../catalogue/currentMarket.ts'
import { type Coupon, coupons } from '../../catalogue/prices/coupons.ts'
import { memoized, type Shopper } from '../../market.ts'
import { hasPaid } from '../standing.ts'
import { couponsOf, giveCoupon } from './coupons.ts'

const handedOut = memoized((_: ReturnType<typeof today>) => new Map<string, number>())

export const left = ({ id, count }: Coupon) => count - (handedOut(today()).get(id) ?? 0)
export const taken = ({ id }: Coupon, shopper?: Shopper) =>
  shopper ? couponsOf(shopper).filter(({ coupon }) => coupon.id === id).length : 0
export const isFor = (coupon: Coupon, visitor?: Shopper) => !coupon.isForNewcomers || !visitor || !hasPaid(visitor)

export function handOut(coupon: Coupon, shopper: Shopper) {
  giveCoupon(shopper, coupon)
  handedOut(today()).set(coupon.id, (handedOut(today()).get(coupon.id) ?? 0) + 1)
}

export const couponsToTake = (shopper: Shopper) =>
  coupons.filter((coupon) => isFor(coupon, shopper) && left(coupon) > 0 && taken(coupon, shopper) < coupon.perShopper)
