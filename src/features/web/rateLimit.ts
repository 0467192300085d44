/** Returns a function that counts its calls, and returns whether there were more than `max` of them in `within` milliseconds. */
export function rateLimit(max: number, within: number) {
  let count = 0
  let since = Number.NEGATIVE_INFINITY
  return (time: number, calls = 1) => {
    if (time - since > within) [count, since] = [0, time]
    count += calls
    return count > max
  }
}
