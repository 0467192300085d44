interface Month<Item> {
  year: string
  month: string
  items: Item[]
}

/** Puts records under the months that their times begin with, such as "2024-05-31 23:59:59": the latest month first, those without one last. */
export function groupByMonth<Item>(items: readonly Item[], timeOf: (item: Item) => string): Month<Item>[] {
  const months = new Map<string, Month<Item>>()
  for (const item of items) {
    const [key = '', year = '', month = ''] = timeOf(item).match(/^(\d{4})\D(\d\d)/) ?? []
    if (!months.has(key)) months.set(key, { year, month, items: [] })
    months.get(key)?.items.push(item)
  }
  return [...months].sort(([a], [b]) => (a < b ? 1 : -1)).map(([, month]) => month)
}
