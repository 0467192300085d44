import { observable } from 'mobx'
import { stopwatch } from '~/device/clock'

const wait = 60_000

/** Measures how long ago a code was sent to each number. */
const sent = observable.map<string, () => number>({}, { deep: false })

/** The wait until another code can be asked for. It goes on while the sign-in is closed, and keeps no other number waiting. */
export const codeCountdown = {
  secondsLeft: (mobile: string) => Math.max(0, Math.ceil((wait - (sent.get(mobile)?.() ?? wait)) / 1000)),
  start: (mobile: string) => void sent.set(mobile, stopwatch()),
  stop: (mobile: string) => void sent.delete(mobile),
}
