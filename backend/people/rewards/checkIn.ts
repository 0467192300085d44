import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import { checkInCoupon } from '../../catalogue/prices/coupons.ts'
import { dateText, day, now } from '../../catalogue/time.ts'
import { Refusal } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'
import { giveCoupon } from './coupons.ts'
import { checkInReason, pointsOf } from './points.ts'

const dateOf = (daysAgo: number) => dateText(now() - daysAgo * day)

const visitsOf = memoized((shopper: Shopper) => new Set(isNewcomer(shopper) ? [] : [dateOf(1), dateOf(2)]))

/** Starts again after a week or a missed day. */
function checkInStreak(visits: Set<string>) {
  let days = 0
  while (visits.has(dateOf(days + 1))) days++
  return days % checkInRewards.length
}

export function checkInsOf(shopper?: Shopper) {
  const visits = shopper ? visitsOf(shopper) : new Set<string>()
  return { days: checkInStreak(visits), isDoneToday: visits.has(dateOf(0)) }
}

/** Returns the place of today's reward, and the reward. */
export function checkIn(shopper: Shopper) {
  const { days, isDoneToday } = checkInsOf(shopper)
  if (isDoneToday) throw new Refusal(1, '今天已经签到过了')
  visitsOf(shopper).add(dateOf(0))
  const reward = checkInRewards[days]
  if (reward === 'coupon') giveCoupon(shopper, checkInCoupon)
  else if (reward) pointsOf(shopper).add(reward, checkInReason)
  return { days, reward }
}
