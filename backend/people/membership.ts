import dayjs from 'dayjs'
import type { VipProgress } from '../../src/api/account.ts'
import { day } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'
import { Ledger } from './ledger.ts'
import { boughtOrders } from './orders.ts'

/** The active value that each level asks for, from the first on. The first order makes a member. */
export const levelValues = [1, 600, 1500, 3000, 6000, 10_000, 16_000, 25_000, 40_000, 60_000]

export const activeValueOfPrice = (yen: number) => Math.ceil(yen / 20)

/** What makes a shopper rise: it grows with each order. */
export const activeValueOf = remembered(
  (shopper: Shopper) =>
    new Ledger(
      boughtOrders(shopper).map(({ sn, price, orderedAt }) => ({
        amount: activeValueOfPrice(price),
        reason: '订单消费',
        at: orderedAt + day,
        orderSn: sn,
      })),
    ),
)

/** Level 0 has never ordered. */
export function progressOf(shopper: Shopper): VipProgress {
  const { total } = activeValueOf(shopper)
  const level = levelValues.filter((value) => value <= total).length
  const next = levelValues[level]
  return {
    id: String(shopper.uid),
    level,
    total_value: total,
    current_level_value: levelValues[level - 1] ?? 0,
    next_value: next ?? (levelValues.at(-1) as number),
    left_value: next ? next - total : 0,
    left_insistent_value: 0,
    next_cycle: dayjs().endOf('month').format('YYYY-MM-DD'),
  }
}
