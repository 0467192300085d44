import { now, tickingNow, twoDigits } from '~/device/clock'
import { splitTime } from '~/ui/text/time/timeLeft'

interface Options {
  /** Shows days separately. Otherwise, the hours can exceed 24. */
  hasDays: boolean
  /** Shows zeros once the time is over, instead of nothing. */
  staysAtEnd: boolean
}

/** Undefined if there is no end, or if it is over. */
export function timeBlocks(end: number | undefined, { hasDays, staysAtEnd }: Options) {
  if (!end) return undefined
  const timeLeft = end - (end > now() ? tickingNow() : now())
  if (timeLeft < 1000 && !staysAtEnd) return undefined
  const { days, hours, minutes, seconds } = splitTime(timeLeft)
  return {
    days: hasDays ? twoDigits(days) : undefined,
    clock: [hasDays ? hours : hours + days * 24, minutes, seconds].map(twoDigits),
  }
}
