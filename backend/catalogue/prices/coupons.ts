import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { findSite } from '../sites.ts'
import { minute, now } from '../time.ts'

export interface Coupon {
  id: string
  name: string
  /** An amount in yen, or 8.5 for 15% off. */
  value: number
  unit: '日元' | '折'
  /** The least that the purchase must cost, in yen. */
  minimum: number
  /** The use of the coupon: a lower price of items or freight, a purchase without delay, or an exchange for points. */
  goesFor: 'goods' | 'shipping' | 'speed' | 'points'
  /** The only site or shipping method for which the coupon is valid. */
  place?: { id: string; name: string }
  /** Whether the coupon pays for all reinforcements of a parcel. */
  isForPacking?: boolean
  perShopper: number
  /** The number of coupons that all shoppers together can take. */
  count: number
  isForNewcomers?: boolean
  /** When shoppers can start to take the coupon. None: at any time. */
  from?: number
  until?: number
}

const coupon = (id: string, name: string, value: number, more: Partial<Coupon>): Coupon => ({
  id,
  name,
  value,
  unit: '日元',
  minimum: 0,
  goesFor: 'goods',
  perShopper: 1,
  count: 5000,
  ...more,
})
export const couponSite = (id: string) => ({ id, name: findSite(id)?.cnName ?? '' })

export const newcomerCoupon = coupon('1001', '新人专享', 800, { isForNewcomers: true })
export const welcomeBack = coupon('welcome-back', '国际运费', 500, { goesFor: 'shipping' })

/** The newest first. */
export const coupons = [
  newcomerCoupon,
  coupon('1002', '国际运费', 500, { minimum: 3000, goesFor: 'shipping' }),
  coupon('1003', '手续费折扣', 8.5, { unit: '折' }),
  coupon('1004', '二手专享', 300, { minimum: 5000, place: couponSite(siteIds.mercari) }),
  coupon('1005', '竞拍专享', 1000, { minimum: 20000, place: couponSite(siteIds.yahooAuctions), count: 0 }),
  coupon('1006', 'EMS立减', 700, { minimum: 4000, goesFor: 'shipping', place: { id: 'JP_EMS', name: 'EMS' } }),
  coupon('1007', '新春福袋', 600, { minimum: 8000, place: couponSite(siteIds.rakuten) }),
  welcomeBack,
]

/** Coupons that members already have when the market opens. */
export const gifts = {
  points: coupon('points', '会员礼券', 500, { goesFor: 'points' }),
  speed: coupon('speed', '信用秒切', 1, { goesFor: 'speed' }),
  newYear: coupon('new-year', '新春国际运费', 1500, { minimum: 10_000, goesFor: 'shipping' }),
}

export const checkInCoupon = coupon('check-in', '国际运费', 300, { goesFor: 'shipping' })

export const diceCoupons = {
  small: coupon('dice-200', '国际运费', 200, { goesFor: 'shipping' }),
  large: coupon('dice-500', '国际运费', 500, { goesFor: 'shipping' }),
}

/** The coupons of each round. */
export const rushed = [
  coupon('', '国际运费', 1500, { minimum: 10000, goesFor: 'shipping', count: 200 }),
  coupon('', '全站通用', 500, { minimum: 3000, count: 500 }),
  coupon('', '无门槛券', 2000, { count: 3 }),
]

/** Four hours. In China, rounds begin at midnight, since it is eight hours ahead of UTC. */
const roundTime = 240 * minute
/** Rare coupons are gone this long after a round begins. */
const rushTime = 10 * minute

/** `ahead` is 0 for the current round, 1 for the next. */
export function couponRushRound(ahead: number) {
  const from = (Math.floor(now() / roundTime) + ahead) * roundTime
  const isRushOver = now() - from > rushTime
  return {
    from,
    until: from + roundTime - 1000,
    coupons: rushed.map((one, index) => ({
      ...one,
      id: `rush-${from}-${index}`,
      count: isRushOver && one.count < 10 ? 0 : one.count,
    })),
  }
}

export function findCoupon(id: string): Coupon | undefined {
  const rounds = id.startsWith('rush-') ? [-1, 0, 1, 2].map(couponRushRound) : []
  for (const { from, until, coupons: given } of rounds) {
    const found = given.find((one) => one.id === id)
    if (found) return { ...found, from, until }
  }
  return coupons.find((one) => one.id === id)
}
