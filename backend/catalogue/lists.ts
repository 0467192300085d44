export const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)

/** What a table has under a name that a request gives, and nothing under those that every object has. */
export const entryNamed = <Entry>(table: Record<string, Entry>, name = '') =>
  Object.hasOwn(table, name) ? table[name] : undefined

/** One page of a list, counted from 1. */
export const pageOf = <Item>(list: readonly Item[], page: string | number | undefined, size = 20) => {
  const first = (Math.max(1, Number(page) || 1) - 1) * size
  return { list: list.slice(first, first + size), hasMore: first + size < list.length }
}
