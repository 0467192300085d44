import { delay } from './clock'
/** How long the next page may take to respond, in milliseconds. After that, this one counts as staying. */
export const unloadTimeout = 15_000

let leftAt = Number.NEGATIVE_INFINITY

/**
 * Resolves if the page stays. A browser that leaves it aborts all requests, which is no failure. Chromium then runs no more code,
 * but Firefox and Safari do until the next page responds.
 */
export const pageStays = () => delay(leftAt + unloadTimeout - performance.now())

/**
 * Whether the browser is leaving the app for another page. A step through the browser's history would cancel that, so the app
 * takes none meanwhile.
 */
export const pageUnload = {
  isUnderWay: false,
  begin(leave: () => void) {
    pageUnload.isUnderWay = true
    leave()
  },
}

// This event also comes if the link opens another app, and the page stays.
globalThis.addEventListener?.('beforeunload', () => {
  leftAt = performance.now()
})

// The user may come back to the app from that page if the browser has cached it.
globalThis.addEventListener?.('pageshow', () => {
  pageUnload.isUnderWay = false
  leftAt = Number.NEGATIVE_INFINITY
})
