import { at, minute, now } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'

interface Appointment {
  dueAt: number
  happen: () => void
}

/** The earliest first. */
const appointmentsOf = remembered((_: Shopper): Appointment[] => [])

/** Lets something happen to a shopper in so many minutes. */
export function later(shopper: Shopper, minutes: number, happen: () => void) {
  const appointments = appointmentsOf(shopper)
  appointments.push({ dueAt: now() + minutes * minute, happen })
  appointments.sort((a, b) => a.dueAt - b.dueAt)
}

/** Lets happen what is due by now, and what comes of it, each at its own moment, however late the shopper looks. */
export function liveUntilNow(shopper: Shopper) {
  const appointments = appointmentsOf(shopper)
  while (appointments[0] && appointments[0].dueAt <= now()) {
    const { dueAt, happen } = appointments.shift() as Appointment
    at(dueAt, happen)
  }
}
