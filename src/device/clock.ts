import { createAtom } from 'mobx'

const atom = createAtom('clock', wake, rest)
let ticking: ReturnType<typeof setTimeout> | undefined

/** As clocks and calendars write numbers: 7 reads 07. */
export const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0')

/** The time now, in milliseconds. */
export const now = () => Date.now()

/**
 * The time now for whoever draws it: a component or reaction that reads it runs again at each full second.
 * One timer serves all readers, and rests when nobody reads or the app is out of view.
 */
export function tickingNow() {
  atom.reportObserved()
  return Date.now()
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
    1000 - (Date.now() % 1000),
  )
}
