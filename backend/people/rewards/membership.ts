import type { VipProgress } from '../../../src/api/rewards/vipProgress.ts'
import { entryForLevel, levels } from '../../catalogue/membership/levels.ts'
import { feePercents, freightPercents, levelUpPoints } from '../../catalogue/membership/privileges.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { day, now } from '../../catalogue/time.ts'
import { memoized, type Shopper } from '../../market.ts'
import { Ledger } from '../Ledger.ts'
import { hasPaid, isNewcomer } from '../standing.ts'
import { pointsOf } from './points.ts'

const valueNeededFor = (level: number) => levels[level - 1]?.value ?? 0
const spending = '订单消费'
export const postReward = '晒单奖励'
/** As much as an order of 1,000 yen. */
const valueOfPost = 50

/** Depends on the last digit of the phone number: from 4 on, it is high. */
function formerLevel(shopper: Shopper) {
  const digit = Number(shopper.phone.at(-1))
  return isNewcomer(shopper) || digit < 4 ? 0 : digit + 1
}

/** The active value, which grows with each order and decides the shopper's level. */
export const activeValueOf = memoized((shopper: Shopper) => new Ledger(earlierSpending(shopper)))

export const countSpending = (shopper: Shopper, yen: number, orderSn: string) =>
  addActiveValue(shopper, Math.ceil(yen / 20), spending, orderSn)

export const countPost = (shopper: Shopper, orderSn: string) => addActiveValue(shopper, valueOfPost, postReward, orderSn)

function addActiveValue(shopper: Shopper, value: number, reason: string, orderSn: string) {
  const oldLevel = reachedLevel(shopper)
  activeValueOf(shopper).add(value, reason, orderSn)
  for (let level = oldLevel + 1; level <= reachedLevel(shopper); level++) {
    const gift = entryForLevel(levelUpPoints, level)
    if (gift) pointsOf(shopper).add(gift.value, '升级礼包')
  }
}

/** The spending of high-level members from before their listed orders. For half of them it is enough to keep the level. */
function earlierSpending(shopper: Shopper) {
  const random = randomFrom(`spending of ${shopper.phone}`)
  const missing = valueNeededFor(formerLevel(shopper)) * (random.percent(50) ? 1.05 : 0.7)
  return Array.from({ length: missing ? 9 : 0 }, (_, index) => ({
    amount: Math.ceil(missing / 9 + random.integer(-90, 90)),
    reason: index % 4 === 3 ? postReward : spending,
    at: now() - (100 + index * 19) * day,
  }))
}

export function reachedLevel(shopper: Shopper) {
  const { total } = activeValueOf(shopper)
  return Math.max(levels.filter(({ value }) => value <= total).length, formerLevel(shopper))
}

/** Level 0: never paid. The first payment gives level 1, though the active value rises later. */
export const levelOf = (shopper: Shopper) => reachedLevel(shopper) || Number(hasPaid(shopper))

export function vipProgressOf(shopper: Shopper): VipProgress {
  const { total } = activeValueOf(shopper)
  const level = levelOf(shopper)
  const next = levels[level]?.value
  return {
    id: String(shopper.uid),
    level,
    total_value: total,
    current_level_value: valueNeededFor(level),
    next_value: next ?? valueNeededFor(level),
    left_value: next ? next - total : 0,
    // Members never lose a level, so nothing is missing to keep one.
    left_insistent_value: 0,
    next_cycle: '',
  }
}

export const feeShareOf = (visitor?: Shopper) => ((visitor && entryForLevel(feePercents, levelOf(visitor))?.value) ?? 100) / 100

export const freightPercentOf = (shopper: Shopper) => entryForLevel(freightPercents, levelOf(shopper))?.value ?? 100

/** The level that each shopper had when they first signed in here. */
export const firstLevel = memoized(reachedLevel)
