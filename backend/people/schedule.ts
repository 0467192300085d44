import { at, minute, now } from '../catalogue/time.ts'
import { type Market, memoized, type Shopper } from '../market.ts'

interface Appointment {
  dueAt: number
  happen: () => void
}

/** What is going to happen to each user and on each market, the earliest first. */
const appointmentsOf = memoized((_: Shopper | Market): Appointment[] => [])

/** Lets something happen to a user, or on a whole market, in so many minutes. */
export function schedule(owner: Shopper | Market, minutes: number, happen: () => void) {
  const appointments = appointmentsOf(owner)
  appointments.push({ dueAt: now() + minutes * minute, happen })
  appointments.sort((a, b) => a.dueAt - b.dueAt)
}

/** Lets everything happen that is due by now, each thing at its own moment. That works even if the user comes back much later. */
export function runDue(owner: Shopper | Market) {
  const appointments = appointmentsOf(owner)
  while (appointments[0] && appointments[0].dueAt <= now()) {
    const { dueAt, happen } = appointments.shift() as Appointment
    at(dueAt, happen)
  }
}
