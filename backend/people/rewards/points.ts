import { pointsEndSoon, pointsFor, pointsLast } from '../../catalogue/activities/pointsFor.ts'
import { sum } from '../../catalogue/lists.ts'
import { ago, dateText, day, now } from '../../catalogue/time.ts'
import { remembered, type Shopper } from '../../market.ts'
import { Ledger } from '../ledger.ts'
import { isNewcomer } from '../standing.ts'

export const checkInReason = '每日签到'

/** The points of a shopper. One point pays for one yen of freight. */
export const pointsOf = remembered((shopper: Shopper) => {
  if (isNewcomer(shopper)) return new Ledger()
  const daysAgo = (days: number, amount: number, reason: string) => ({ amount, reason, at: ago(days, 37) })
  const checkIns = Array.from({ length: 24 }, (_, index) => daysAgo(index < 2 ? index + 1 : index * 4 - 3, 5, checkInReason))
  const invitations = [351, 351, 98].map((days) => daysAgo(days, pointsFor.friend, '邀请好友奖励'))
  return new Ledger([...checkIns, ...invitations])
})

/** The points that expire soon. The oldest are spent first. */
export function expiringPoints(shopper: Shopper) {
  const { entries } = pointsOf(shopper)
  const old = entries.filter(({ amount, at }) => amount > 0 && at < now() - (pointsLast - pointsEndSoon) * day)
  const spent = entries.filter(({ amount }) => amount < 0)
  const left = sum([...old, ...spent].map(({ amount }) => amount))
  return { amount: Math.max(0, left), date: old[0] ? dateText(old[0].at + pointsLast * day) : '' }
}
