import { entryAt } from '../../catalogue/membership/levels.ts'
import { dateText, now } from '../../catalogue/time.ts'
import { memoized, type Shopper } from '../../market.ts'
import { progressOf } from './membership.ts'

/** How often a shopper has used their monthly benefits. */
class MonthlyUse {
  private readonly times = new Map<string, number>()
  private nameOf = (what: string) => `${dateText(now()).slice(0, 7)} ${what}`

  of = (what: string) => this.times.get(this.nameOf(what)) ?? 0
  /** What is taken back may have been used in an earlier month, so nobody has more than their benefits by that. */
  add = (what: string, times = 1) => this.times.set(this.nameOf(what), Math.max(0, this.of(what) + times))
}
export const usedBy = memoized((_: Shopper) => new MonthlyUse())

/** How many orders a member can have bought first each month, from a level on. */
const turns = { 4: 1, 6: 3, 9: 8 }
export const turnsLeft = (shopper: Shopper) =>
  (entryAt(turns, progressOf(shopper).level)?.value ?? 0) - usedBy(shopper).of('turns')
