/** Makes random numbers that are the same at every start, since they depend only on `seed`. */
export function randomFrom(seed: string) {
  let state = 2166136261
  for (const letter of seed) state = Math.imul(state ^ (letter.codePointAt(0) ?? 0), 16777619)
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  const integer = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))
  return {
    next,
    /** A whole number, both ends included. */
    integer,
    percent: (share: number) => next() * 100 < share,
    oneOf: <T>(choices: readonly T[]) => choices[integer(0, choices.length - 1)] as T,
    /** Returns the first choice that fits, from a random place on. Changes to other choices rarely change the result. */
    firstOf<T>(choices: readonly T[], fits: (choice: T) => boolean) {
      const start = integer(0, choices.length - 1)
      return choices.slice(start).find(fits) ?? choices.slice(0, start).find(fits)
    },
    shuffled: <T>(list: readonly T[]) =>
      list
        .map((item) => ({ item, place: next() }))
        .sort((a, b) => a.place - b.place)
        .map(({ item }) => item),
    digits: (count: number) => Array.from({ length: count }, (_, index) => integer(index ? 0 : 1, 9)).join(''),
  }
}
export type Random = ReturnType<typeof randomFrom>
