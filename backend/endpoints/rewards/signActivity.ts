import type { SignActivityDay, signActivityGetInfo, signActivitySign } from '../../../src/api/rewards/signActivity.ts'
import { checkInRewards as rewards } from '../../catalogue/activities/checkIn.ts'
import { checkInCoupon } from '../../catalogue/prices/coupons.ts'
import { dateText, day, now } from '../../catalogue/time.ts'
import { type Endpoints, Refusal, type ResponseOf, type Sent } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { giveCoupon } from '../../people/rewards/coupons.ts'
import { checkInReason, pointsOf } from '../../people/rewards/points.ts'
import { isNewcomer } from '../../people/standing.ts'

const dateOf = (daysAgo: number) => dateText(now() - daysAgo * day)

/** Members begin with the last two days. */
const visitsOf = memoized((shopper: Shopper) => new Set(isNewcomer(shopper) ? [] : [dateOf(1), dateOf(2)]))

/** The number of days in a row on which a shopper checked in before today. Starts again after a week or a missed day. */
function daysBefore(visits: Set<string>) {
  let days = 0
  while (visits.has(dateOf(days + 1))) days++
  return days % rewards.length
}

export const signActivity: Endpoints = {
  '/SignActivity/getInfo': (_, { visitor }): ResponseOf<typeof signActivityGetInfo> => {
    const visits = visitor ? visitsOf(visitor) : new Set<string>()
    const today = daysBefore(visits)
    const isSignedToday = visits.has(dateOf(0))
    return {
      is_signed_today: Number(isSignedToday),
      days: rewards.map((reward, index): Sent<SignActivityDay> => {
        const picture = `/picture/day-${reward}`
        return {
          day_index: index + 1,
          day_label: index === today ? '今天' : `第${index + 1}天`,
          image_before: `${picture}.svg`,
          image_after: `${picture}-done.svg`,
          is_signed: Number(index < today || (index === today && isSignedToday)),
        }
      }),
    }
  },
  '/SignActivity/sign': (_, { user }): ResponseOf<typeof signActivitySign> => {
    const visits = visitsOf(user)
    if (visits.has(dateOf(0))) throw new Refusal(1, '今天已经签到过了')
    const today = daysBefore(visits)
    visits.add(dateOf(0))
    const reward = rewards[today]
    if (reward === 'coupon') giveCoupon(user, checkInCoupon)
    else if (reward) pointsOf(user).add(reward, checkInReason)
    return { day_index: today + 1, reward_type: reward === 'coupon' ? reward : undefined, reward_value: String(reward) }
  },
}
