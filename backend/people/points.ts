import dayjs from 'dayjs'
import { day, minute } from '../catalogue/time.ts'
import { isNewcomer } from '../families/session.ts'
import { remembered, type Shopper } from '../market.ts'
import { Ledger } from './ledger.ts'
import { ordersOf } from './orders.ts'

const givenForShowing = 50
export const checkInReason = '每日签到'

/** One point pays one yen of the way home. */
export const pointsOf = remembered((shopper: Shopper) => {
  if (isNewcomer(shopper).value) return new Ledger()
  const daysAgo = (days: number, amount: number, reason: string) => ({
    amount,
    reason,
    at: Date.now() - days * day - 37 * minute,
  })
  const checkIns = Array.from({ length: 24 }, (_, index) => daysAgo(index < 2 ? index + 1 : index * 4 - 3, 5, checkInReason))
  const shown = ordersOf(shopper).filter(({ status }) => status === 61)
  return new Ledger([
    daysAgo(120, 500, '新用户注册奖励'),
    daysAgo(98, 200, '邀请好友奖励'),
    ...checkIns,
    ...shown.map(({ sn, orderedAt }) => ({
      amount: givenForShowing,
      reason: '晒单奖励',
      at: orderedAt + 18 * day,
      orderSn: sn,
    })),
    daysAgo(84, -300, '国际运费抵扣'),
    daysAgo(20, -180, '国际运费抵扣'),
  ])
})

/** Points end with the quarter after the one in which they came; what was spent counts as the oldest. */
export function expiringPoints(shopper: Shopper) {
  const month = dayjs().startOf('month')
  const quarter = month.subtract(month.month() % 3, 'month')
  const { entries, total } = pointsOf(shopper)
  const fresh = entries.filter(({ amount, at }) => amount > 0 && at >= quarter.valueOf())
  const amount = Math.max(0, total - fresh.reduce((sum, entry) => sum + entry.amount, 0))
  return { amount, date: quarter.add(3, 'month').subtract(1, 'day').format('YYYY-MM-DD') }
}
