import { at, minute, now } from '../catalogue/time.ts'
import { type Market, memoized, type Shopper } from '../market.ts'

interface Step {
  at: number
  act: () => void
}

/** What was left for later, of each user and of each market, the earliest first. */
const stepsOf = memoized((_: Shopper | Market): Step[] => [])

export function scheduleAt(owner: Shopper | Market, moment: number, act: () => void) {
  stepsOf(owner).push({ at: moment, act })
  stepsOf(owner).sort((a, b) => a.at - b.at)
}

/** Lets something happen to a user, or on a whole market, in so many minutes. */
export const schedule = (owner: Shopper | Market, minutes: number, act: () => void) =>
  scheduleAt(owner, now() + minutes * minute, act)

/**
 * Does everything that is due by now, each step at its own moment. That works even if the user comes back much later. `others` returns steps
 * that follow from how things are.
 */
export function runDue(owner: Shopper | Market, others: () => Step[] = () => []) {
  const steps = stepsOf(owner)
  for (;;) {
    const [next] = [...others(), ...steps.slice(0, 1)].sort((a, b) => a.at - b.at)
    if (!next || next.at > now()) return
    if (next === steps[0]) steps.shift()
    at(next.at, next.act)
  }
}
