import { observable } from 'mobx'
import { jsonToDouble, jsonToString, record } from '~/api/client/read'
import { now, stopwatch, timeSince } from '~/device/clock'
import { StoredValue } from '~/stores/storage/StoredValue'

const wait = 60_000
const validity = 300_000

/** The phone may end the app while the user reads the code in another one. */
const lastCode = new StoredValue('last_code', record({ mobile: jsonToString, time: jsonToDouble }))

const timers = observable.map<string, () => number>({}, { deep: false })
timers.set(lastCode.value.mobile, stopwatch(timeSince(lastCode.value.time)))

/** The time also passes while the sign-in or the app is closed. */
export const codeCountdown = {
  secondsLeft: (mobile: string) => Math.max(0, Math.ceil((wait - (timers.get(mobile)?.() ?? wait)) / 1000)),
  /** Returns the number whose user is probably reading the code, or ''. */
  recentNumber: () => [...timers].findLast(([, timePassed]) => timePassed() < validity)?.[0] ?? '',
  start: (mobile: string) => {
    timers.set(mobile, stopwatch())
    lastCode.set({ mobile, time: now() })
  },
  stop: (mobile: string) => {
    timers.delete(mobile)
    lastCode.clear()
  },
}
