export const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)

/** The entry of a table under a name that came with a request. Names that every object has, such as `toString`, find nothing. */
export const entryNamed = <Entry>(table: Record<string, Entry>, name = '') =>
  Object.hasOwn(table, name) ? table[name] : undefined

/** One page of a list, counted from 1. */
export const pageOf = <Item>(list: readonly Item[], page: string | number | undefined, size = 20) => {
  const first = (Math.max(1, Number(page) || 1) - 1) * size
  return { list: list.slice(first, first + size), hasMore: first + size < list.length }
}
