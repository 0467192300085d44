import { entryForLevel } from '../../catalogue/membership/levels.ts'
import { priorityTurns } from '../../catalogue/membership/privileges.ts'
import { dateText, now } from '../../catalogue/time.ts'
import { memoized, type Shopper } from '../../market.ts'
import { levelOf } from './membership.ts'

class MonthlyUse {
  private readonly times = new Map<string, number>()
  private nameOf = (what: string) => `${dateText(now()).slice(0, 7)} ${what}`

  of = (what: string) => this.times.get(this.nameOf(what)) ?? 0
  /** Negative `times` give back a use. It may be from an earlier month, so the count stays at 0 or above. */
  add = (what: string, times = 1) => this.times.set(this.nameOf(what), Math.max(0, this.of(what) + times))
}
export const usedBy = memoized((_: Shopper) => new MonthlyUse())

export const priorityTurnsLeft = (shopper: Shopper) =>
  (entryForLevel(priorityTurns, levelOf(shopper))?.value ?? 0) - usedBy(shopper).of('turns')
