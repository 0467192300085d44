export const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)

/** One part's share of an amount that is divided by worth. Shares are whole numbers and add up to the amount. */
export function proportionalShare(amount: number, worths: number[], index: number) {
  const upTo = (count: number) => Math.round((amount * sum(worths.slice(0, count))) / (sum(worths) || 1))
  return upTo(index + 1) - upTo(index)
}

/** Each key with its items, in the order of the list. */
export function grouped<Item, Key>(list: readonly Item[], keyOf: (item: Item) => Key) {
  const groups = new Map<Key, Item[]>()
  for (const item of list) {
    const key = keyOf(item)
    const group = groups.get(key)
    if (group) group.push(item)
    else groups.set(key, [item])
  }
  return groups
}

/** Returns a function that makes a value when it is first called, and keeps it. */
export function lazy<Value>(make: () => Value) {
  let cached: { value: Value } | undefined
  return () => {
    cached ??= { value: make() }
    return cached.value
  }
}

export const parseTable = (text: string) =>
  text
    .trim()
    .split('\n')
    .map((line) => line.split('|').map((part) => part.trim()))

/** Finds an entry by a name from a request. Names that every object has, such as `toString`, find nothing. */
export const findEntry = <Entry>(table: Record<string, Entry>, name = '') =>
  Object.hasOwn(table, name) ? table[name] : undefined

/** One page of a list, counted from 1. */
export const pageOf = <Item>(list: readonly Item[], page: string | number | undefined, size = 20) => {
  const first = (Math.max(1, Number(page) || 1) - 1) * size
  return { list: list.slice(first, first + size), hasMore: first + size < list.length }
}
