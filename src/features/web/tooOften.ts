/** Counts, and answers whether that came to more than `most` times within so many milliseconds. */
export function tooOften(most: number, within: number) {
  let count = 0
  let since = Number.NEGATIVE_INFINITY
  return (time: number, times = 1) => {
    if (time - since > within) [count, since] = [0, time]
    count += times
    return count > most
  }
}
