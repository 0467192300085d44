/** Numbers count from 2026, so that those of orders fit in a line. */
const start = Date.UTC(2026, 0)
let last = 0

/**
 * Returns a number that was never used, not even before a restart, since phones store drafts by the numbers of orders. It follows
 * the clock, so there may be 10,000 a second: a member who signs in for the first time takes 300.
 */
export function newId() {
  last = Math.max(last + 1, (Date.now() - start) * 10)
  return String(last)
}
