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

// The user may come back to the app from that page if the browser has cached it.
globalThis.addEventListener?.('pageshow', () => {
  pageUnload.isUnderWay = false
})
