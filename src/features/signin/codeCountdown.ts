import { observable } from 'mobx'
import { stopwatch } from '~/device/clock'

const wait = 60_000

const timers = observable.map<string, () => number>({}, { deep: false })

/** The time also passes while the sign-in is closed. */
export const codeCountdown = {
  secondsLeft: (mobile: string) => Math.max(0, Math.ceil((wait - (timers.get(mobile)?.() ?? wait)) / 1000)),
  start: (mobile: string) => void timers.set(mobile, stopwatch()),
  stop: (mobile: string) => void timers.delete(mobile),
}
