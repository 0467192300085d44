/**
 * Knows when the browser is leaving the app for another page. A step through the browser's history would call that off,
 * so the app takes none meanwhile.
 */
export const pageUnload = {
  isUnderWay: false,
  /** `leave` tells the browser where to go. */
  begin(leave: () => void) {
    pageUnload.isUnderWay = true
    leave()
  },
}

// The user may come back to the app from that page, where the browser has kept it.
globalThis.addEventListener?.('pageshow', () => {
  pageUnload.isUnderWay = false
})
