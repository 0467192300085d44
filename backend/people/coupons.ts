import { type Coupon, coupons } from '../catalogue/coupons.ts'
import { day, now } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'
import { isNewcomer } from './standing.ts'

export interface KeptCoupon {
  id: string
  coupon: Coupon
  takenAt: number
  /** The number of the order or parcel that it was used for. */
  usedFor?: string
}

const lastsFor = 30 * day
export const endsAt = ({ takenAt }: KeptCoupon) => takenAt + lastsFor

const kept = (coupon: Coupon, place: number, takenAt: number): KeptCoupon => ({ id: String(70_001 + place), coupon, takenAt })

/** What a shopper was handed, the latest last, used ones among them. */
export const couponsOf = remembered(earlierCoupons)

export const usableCoupons = (shopper: Shopper) => couponsOf(shopper).filter((one) => !one.usedFor && now() < endsAt(one))

export function giveCoupon(shopper: Shopper, coupon: Coupon) {
  const all = couponsOf(shopper)
  all.push(kept(coupon, all.length, now()))
}

/** What members have from before: coupons that nobody can take any more. */
function earlierCoupons(shopper: Shopper): KeptCoupon[] {
  if (isNewcomer(shopper)) return []
  const found = ['1006', '1002', '1003'].flatMap((id) => coupons.find((one) => one.id === id) ?? [])
  return found.map((coupon, place) => kept({ ...coupon, id: `earlier-${coupon.id}` }, place, now() - (9 - place * 3) * day))
}
