import { pointsEndSoon, pointsFor, pointsLast } from '../../catalogue/activities/pointsFor.ts'
import { sum } from '../../catalogue/lists.ts'
import { ago, dateText, day, runAt } from '../../catalogue/time.ts'
import { memoized, type Shopper } from '../../market.ts'
import { Ledger } from '../Ledger.ts'
import { isNewcomer } from '../standing.ts'

export const checkInReason = '每日签到'

const stored = memoized((shopper: Shopper) => {
  if (isNewcomer(shopper)) return new Ledger()
  const daysAgo = (days: number, amount: number, reason: string) => ({ amount, reason, at: ago(days, 37) })
  const checkIns = Array.from({ length: 24 }, (_, index) => daysAgo(index < 2 ? index + 1 : index * 4 - 3, 5, checkInReason))
  const invitations = [351, 351, 98].map((days) => daysAgo(days, pointsFor.friend, '邀请好友奖励'))
  return new Ledger([...checkIns, ...invitations])
})

/** The latest first. The oldest points are spent first. */
function pointsFromBefore(days: number, { entries }: Ledger) {
  const got = entries.filter(({ amount, at }) => amount > 0 && at <= ago(days))
  const spent = entries.filter(({ amount }) => amount < 0)
  return { got, left: Math.max(0, sum([...got, ...spent].map(({ amount }) => amount))) }
}

/** One point pays one yen of freight. */
export function pointsOf(shopper: Shopper) {
  const points = stored(shopper)
  for (const { at } of pointsFromBefore(pointsLast, points).got.reverse())
    runAt(at + pointsLast * day, () => {
      const { left } = pointsFromBefore(pointsLast, points)
      if (left) points.add(-left, '积分到期')
    })
  return points
}

export function expiringPoints(shopper: Shopper) {
  const { got, left } = pointsFromBefore(pointsLast - pointsEndSoon, pointsOf(shopper))
  return { amount: left, date: got[0] ? dateText(got[0].at + pointsLast * day) : '' }
}
