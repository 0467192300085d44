import { at, minute, now } from '../catalogue/time.ts'
import { memoized, type Shopper } from '../market.ts'

interface Appointment {
  dueAt: number
  happen: () => void
}

/** What is going to happen to each shopper, the earliest first. */
const appointmentsOf = memoized((_: Shopper): Appointment[] => [])

/** Lets something happen to a shopper in so many minutes. */
export function schedule(shopper: Shopper, minutes: number, happen: () => void) {
  const appointments = appointmentsOf(shopper)
  appointments.push({ dueAt: now() + minutes * minute, happen })
  appointments.sort((a, b) => a.dueAt - b.dueAt)
}

/** Lets everything happen that is due by now, each thing at its own moment. That works even if the shopper comes back much later. */
export function runDue(shopper: Shopper) {
  const appointments = appointmentsOf(shopper)
  while (appointments[0] && appointments[0].dueAt <= now()) {
    const { dueAt, happen } = appointments.shift() as Appointment
    at(dueAt, happen)
  }
}
