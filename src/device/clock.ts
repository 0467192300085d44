import { createAtom } from 'mobx'

const atom = createAtom('clock', wake, rest)
let ticking: ReturnType<typeof setTimeout> | undefined

/** Writes a number with two digits, as clocks and calendars do: 7 becomes 07. */
export const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0')

/** The time by the phone's own clock: for files, which the phone dates, and for the start, before there is any answer. */
export const phoneTime = () => Date.now()

/** By how many milliseconds the phone's clock is slow. It is below 0 for a fast one. */
let slowness = 0

/** The time now, in milliseconds: the phone's, put right by what the back end's answers tell. */
export const now = () => phoneTime() + slowness

/** The number of the day in which a moment lies. Days are counted from 1970, and begin at the same time all over the world. */
export const dayOf = (moment: number) => Math.floor(moment / 86_400_000)
export const today = () => dayOf(now())

/**
 * Compares the clock with the moment at which the back end answered. That was told in whole seconds, and lies within the time that the
 * request took. A clock that agrees with it stays as it is.
 */
export function setClock(answeredAt: number, requestTime: number) {
  const isSlowBy = answeredAt - now()
  const isFastBy = now() - requestTime - (answeredAt + 1000)
  slowness += isSlowBy > 0 ? isSlowBy : -Math.max(0, isFastBy)
}

/**
 * How long ago a moment was that the phone has kept. One that lies in the future was kept by a wrong clock, and counts as none: any wait
 * since then is over. Days are compared in the same way: `timeSince(lastDay, today)`.
 */
export const timeSince = (kept = Number.NEGATIVE_INFINITY, present = now()) =>
  kept > present ? Number.POSITIVE_INFINITY : present - kept

/**
 * Begins to measure how long something takes, in milliseconds, whatever happens to the clock meanwhile. Whoever draws what the answered
 * function says is drawn again at each full second.
 */
export function stopwatch() {
  const start = performance.now()
  return () => {
    atom.reportObserved()
    return performance.now() - start
  }
}

/**
 * The time now for whoever draws it: a component or reaction that reads it runs again at each full second.
 * One timer serves all readers, and rests when nobody reads or the app is out of view.
 */
export function tickingNow() {
  atom.reportObserved()
  return now()
}

function wake() {
  globalThis.document?.addEventListener('visibilitychange', followVisibility)
  followVisibility()
}

function rest() {
  globalThis.document?.removeEventListener('visibilitychange', followVisibility)
  clearTimeout(ticking)
}

function followVisibility() {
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
