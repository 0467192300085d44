import { couponIsUsed } from '../../../src/api/rewards/coupons.ts'
import { type Coupon, coupons, gifts } from '../../catalogue/prices/coupons.ts'
import { day, now } from '../../catalogue/time.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'
import { pointsOf } from './points.ts'

export interface OwnedCoupon {
  id: string
  coupon: Coupon
  startsAt: number
  /** The number of the order or parcel that used the coupon, or another reason why it is gone. */
  usedFor?: string
  usedAt?: number
  /** How long cancelled orders have held the coupon. It is valid for that much longer, so that it doesn't come back expired. */
  heldFor?: number
}

const lastsFor = 30 * day
export const couponEndsAt = ({ startsAt, heldFor = 0 }: OwnedCoupon) => startsAt + lastsFor + heldFor

const ownedCoupon = (coupon: Coupon, index: number, startsAt: number): OwnedCoupon => ({
  id: String(70_001 + index),
  coupon,
  startsAt,
})

/** The latest last, including used ones. */
export const couponsOf = memoized(earlierCoupons)

export const couponStateOf = (owned: OwnedCoupon) => (owned.usedFor ? 'used' : now() < couponEndsAt(owned) ? 'unused' : 'expired')

export const canUse = (owned: OwnedCoupon) => couponStateOf(owned) === 'unused' && now() >= owned.startsAt
export const usableCoupons = (shopper: Shopper) => couponsOf(shopper).filter(canUse)

export const markUsed = (owned: OwnedCoupon, usedFor: string) => void Object.assign(owned, { usedFor, usedAt: now() })

const released = ({ usedAt = now(), heldFor = 0, ...one }: OwnedCoupon): OwnedCoupon => ({
  ...one,
  heldFor: heldFor + now() - usedAt,
  usedFor: undefined,
  usedAt: undefined,
})
export const releaseCoupon = (owned: OwnedCoupon) => void Object.assign(owned, released(owned))

export const couldUse = (owned: OwnedCoupon, held: OwnedCoupon[]) => canUse(held.includes(owned) ? released(owned) : owned)

/** `fitting` save something on the bill, the best first. Those in `held` count as unused. */
export function couponsFor(shopper: Shopper, savedBy: (owned: OwnedCoupon) => number, held: OwnedCoupon[] = []) {
  const usable = couponsOf(shopper)
    .filter((owned) => couldUse(owned, held))
    .map((owned) => ({ one: owned, saved: savedBy(owned) }))
  const fitting = usable.filter(({ saved }) => saved).sort((a, b) => b.saved - a.saved)
  const others = usable.filter(({ saved }) => !saved)
  return { fitting: fitting.map(({ one }) => one), others: others.map(({ one }) => one) }
}

export function giveCoupon(shopper: Shopper, coupon: Coupon) {
  const all = couponsOf(shopper)
  all.push(ownedCoupon(coupon, all.length, now()))
}

export function exchangeCoupon(shopper: Shopper, id?: string) {
  const found = usableCoupons(shopper).find((owned) => owned.id === id) ?? refuse(couponIsUsed, '优惠券已使用或已过期')
  const { coupon } = found
  if (coupon.goesFor !== 'points') throw new Refusal(7011, '这张优惠券不能兑换积分')
  markUsed(found, 'points')
  pointsOf(shopper).add(coupon.value, '优惠券兑换')
}

function earlierCoupons(shopper: Shopper): OwnedCoupon[] {
  if (isNewcomer(shopper)) return []
  const [post, shipping, fee] = ['1006', '1002', '1003'].map((id) => coupons.find((one) => one.id === id))
  const earlier: [coupon: Coupon | undefined, daysAgo: number, usedFor?: string][] = [
    [post, 9],
    [shipping, 6],
    [fee, 3],
    [gifts.points, 2],
    [gifts.speed, 4],
    [gifts.newYear, -9],
    [shipping, 48],
    [fee, 27, 'an earlier order'],
    [post, 21, 'an earlier parcel'],
  ]
  return earlier.flatMap(([coupon, daysAgo, usedFor], index) =>
    coupon ? { ...ownedCoupon({ ...coupon, id: `earlier-${coupon.id}` }, index, now() - daysAgo * day), usedFor } : [],
  )
}
