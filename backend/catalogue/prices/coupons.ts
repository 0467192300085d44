import dayjs from 'dayjs'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { findSite } from '../sites.ts'
import { minute, now } from '../time.ts'

/** What is taken off a price, and when a shopper may have it. */
export interface Coupon {
  id: string
  /** The words on the coupon's tag. */
  name: string
  /** An amount in yen, or 8.5 for a price that is cut by 15 percent. */
  value: number
  unit: '日元' | '折'
  /** The least that a purchase must cost for the coupon, in yen. */
  minimum: number
  /** What the coupon is for: reducing the price of goods or the freight, having goods bought at once, or being exchanged for points. */
  goesFor: 'goods' | 'shipping' | 'speed' | 'points'
  /** The only site or line for which the coupon counts. */
  place?: { id: string; name: string }
  /** Whether the coupon pays all reinforcements of a parcel, whatever they cost. */
  isForPacking?: boolean
  perShopper: number
  /** How many of this coupon can be given away. */
  count: number
  isForNewcomers?: boolean
  /** From when on the coupon is given away. Without it, shoppers can always get it. */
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
export const site = (id: string) => ({ id, name: findSite(id)?.cnName ?? '' })

/** All coupons that shoppers can take, the newest first. */
export const coupons = [
  coupon('1001', '新人专享', 800, { isForNewcomers: true }),
  coupon('1002', '国际运费', 500, { minimum: 3000, goesFor: 'shipping', perShopper: 2 }),
  coupon('1003', '手续费折扣', 8.5, { unit: '折' }),
  coupon('1004', '二手专享', 300, { minimum: 5000, place: site(siteIds.mercari) }),
  coupon('1005', '竞拍专享', 1000, { minimum: 20000, place: site(siteIds.yahooAuctions), count: 0 }),
  coupon('1006', 'EMS立减', 700, { minimum: 4000, goesFor: 'shipping', place: { id: 'JP_EMS', name: 'EMS' } }),
  coupon('1007', '新春福袋', 600, { minimum: 8000, place: site(siteIds.rakuten) }),
  coupon('welcome-back', '国际运费', 500, { goesFor: 'shipping' }),
]

/** Coupons that members have got before: one to be exchanged for points, one for the new year, and one that has an order bought at once. */
export const gifts = {
  points: coupon('points', '会员礼券', 500, { goesFor: 'points' }),
  speed: coupon('speed', '信用秒切', 1, { goesFor: 'speed' }),
  newYear: coupon('new-year', '新春国际运费', 1500, { minimum: 10_000, goesFor: 'shipping' }),
}

/** The coupon for checking in on all days of a week. There is no other way to get it. */
export const checkInCoupon = coupon('check-in', '国际运费', 300, { goesFor: 'shipping' })

/** The coupons that lie on the dice board. There is no other way to get them. */
export const diceCoupons = {
  small: coupon('dice-200', '国际运费', 200, { goesFor: 'shipping' }),
  large: coupon('dice-500', '国际运费', 500, { goesFor: 'shipping' }),
}

/** The coupons that each round gives away. Of the last one there are so few that they are gone within minutes. */
export const rushed = [
  coupon('', '国际运费', 1500, { minimum: 10000, goesFor: 'shipping', count: 200 }),
  coupon('', '全站通用', 500, { minimum: 3000, count: 500 }),
  coupon('', '无门槛券', 2000, { count: 3 }),
]

const roundHours = 4
/** How long a round has coupons of which there are only a few. */
const rushTime = 10 * minute

/** Answers one of the rounds in which coupons are given away, six a day. `ahead` counts from the round that runs now. */
export function rushRound(ahead: number) {
  const hour = dayjs(now()).startOf('hour')
  const from = hour.subtract(hour.hour() % roundHours, 'hour').add(ahead * roundHours, 'hour')
  const isRushOver = now() - from.valueOf() > rushTime
  return {
    from: from.valueOf(),
    until: from.add(roundHours, 'hour').subtract(1, 'second').valueOf(),
    coupons: rushed.map((one, place) => ({
      ...one,
      id: `rush-${from.unix()}-${place}`,
      count: isRushOver && one.count < 10 ? 0 : one.count,
    })),
  }
}

export function findCoupon(id: string): Coupon | undefined {
  const rounds = id.startsWith('rush-') ? [-1, 0, 1, 2].map(rushRound) : []
  for (const { from, until, coupons: given } of rounds) {
    const found = given.find((one) => one.id === id)
    if (found) return { ...found, from, until }
  }
  return coupons.find((one) => one.id === id)
}
