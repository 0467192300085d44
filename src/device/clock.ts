import { createAtom } from 'mobx'

const atom = createAtom('clock', startTicking, stopTicking)
let ticking: ReturnType<typeof setTimeout> | undefined

export const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0')

/** The time by the phone's own clock. For files, which the phone dates, and for the start, before any response. */
export const phoneTime = () => Date.now()

let offset = 0

/** The time in milliseconds: the phone's clock, corrected by the back end's responses. */
export const now = () => phoneTime() + offset

/** `time` is in milliseconds. */
export const delay = (time = 0) => new Promise<void>((resolve) => setTimeout(resolve, time))

/** Number of the day, counted from 1970 in UTC. */
export const utcDayOf = (moment: number) => Math.floor(moment / 86_400_000)
export const utcToday = () => utcDayOf(now())

/**
 * Corrects the clock by the `Date` of a response, which has whole seconds and lies within `requestTime` milliseconds. A clock
 * that agrees with it stays unchanged.
 */
export function setClock(respondedAt: number, requestTime: number) {
  const isSlowBy = respondedAt - now()
  const isFastBy = now() - requestTime - (respondedAt + 1000)
  offset += isSlowBy > 0 ? isSlowBy : -Math.max(0, isFastBy)
}

/**
 * Time since a stored moment. A moment in the future was stored by a wrong clock, and counts as infinitely long ago, so that no
 * wait gets stuck. Also compares days: `timeSince(lastDay, utcToday())`.
 */
export const timeSince = (past = Number.NEGATIVE_INFINITY, present = now()) =>
  past > present ? Number.POSITIVE_INFINITY : present - past

/**
 * Counts milliseconds from `timePassed` on, unaffected by changes of the clock. A component that calls the returned function
 * renders again every second.
 */
export function stopwatch(timePassed = 0) {
  const start = performance.now() - timePassed
  return () => {
    atom.reportObserved()
    return performance.now() - start
  }
}

/**
 * The current time, for components and reactions: they run again every full second. One timer serves them all, and stops while
 * none is left or the app is hidden.
 */
export function tickingNow() {
  atom.reportObserved()
  return now()
}

function startTicking() {
  globalThis.document?.addEventListener('visibilitychange', handleVisibility)
  handleVisibility()
}

function stopTicking() {
  globalThis.document?.removeEventListener('visibilitychange', handleVisibility)
  clearTimeout(ticking)
}

function handleVisibility() {
  clearTimeout(ticking)
  if (globalThis.document?.hidden) return
  atom.reportChanged()
  waitForNextSecond()
}

function waitForNextSecond() {
  ticking = setTimeout(
    () => {
      waitForNextSecond()
      atom.reportChanged()
    },
    1000 - (now() % 1000),
  )
}
