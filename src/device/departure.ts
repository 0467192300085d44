/** The way from this document to another one. A step through the browser's history breaks it off, so the app takes none meanwhile. */
export const departure = {
  isUnderWay: false,
  /** `leave` tells the browser where to go. */
  begin(leave: () => void) {
    departure.isUnderWay = true
    leave()
  },
}

// A browser may keep the document and come back to it.
globalThis.addEventListener?.('pageshow', () => {
  departure.isUnderWay = false
})
