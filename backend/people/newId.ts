let last = 0

/**
 * Returns a number that was never used, not even before a restart, since phones store drafts by the numbers of orders. It follows
 * the clock, so there may be 1000 a second.
 */
export function newId() {
  last = Math.max(last + 1, Date.now())
  return String(last)
}
