interface Month<Item> {
  year: string
  month: string
  items: Item[]
}

/** Times look like "2024-05-31 23:59:59". */
export function groupByMonth<Item>(items: readonly Item[], timeOf: (item: Item) => string): Month<Item>[] {
  const months = new Map<string, Month<Item>>()
  for (const item of items) {
    const [key = '', year = '', month = ''] = timeOf(item).match(/^(\d{4})\D(\d\d)/) ?? []
    if (!months.has(key)) months.set(key, { year, month, items: [] })
    months.get(key)?.items.push(item)
  }
  return [...months.values()]
}

export const latestFirst = <Item>(months: Month<Item>[]) =>
  months.toSorted((a, b) => Number(b.year + b.month) - Number(a.year + a.month))
