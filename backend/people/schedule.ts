import { minute, now, runAt } from '../catalogue/time.ts'
import { type Market, memoized, type Shopper } from '../market.ts'

interface Step {
  at: number
  act: () => void
}

const stepsOf = memoized((_: Shopper | Market): Step[] => [])

export function scheduleAt(owner: Shopper | Market, moment: number, act: () => void) {
  stepsOf(owner).push({ at: moment, act })
  stepsOf(owner).sort((a, b) => a.at - b.at)
}

export const schedule = (owner: Shopper | Market, minutes: number, act: () => void) =>
  scheduleAt(owner, now() + minutes * minute, act)

/**
 * Runs everything that is due by now, each step at its own time, even long afterwards. `others` returns steps that follow from
 * the present state.
 */
export function runDue(owner: Shopper | Market, others: () => Step[] = () => []) {
  const steps = stepsOf(owner)
  for (;;) {
    const [next] = [...others(), ...steps.slice(0, 1)].sort((a, b) => a.at - b.at)
    if (!next || next.at > now()) return
    if (next === steps[0]) steps.shift()
    runAt(next.at, next.act)
  }
}
