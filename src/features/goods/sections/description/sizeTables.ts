import type { GoodsSizeInfo } from '~/api/goods/description'

export type SizeChart = NonNullable<GoodsSizeInfo['sizes']>
type SizeRow = SizeChart['list'][number]

const maxColumns = 4

/** Splits a size chart into tables that fit a phone. Stops before the first table for which a size lacks values. */
export function sizeTables({ title: [first = '', ...headers], list }: SizeChart) {
  const tables: { head: string[]; rows: { row: SizeRow; values: string[] }[] }[] = []
  for (let start = 0; start < headers.length; start += maxColumns) {
    const end = Math.min(start + maxColumns, headers.length)
    console.debug(`[TableRow] start=${start}, end = ${end}, titles = ${headers}, sizes =`, list)
    if (list.some(({ sizeValue }) => sizeValue.length < end)) {
      console.debug(new Error(`a size has fewer than ${end} values`))
      break
    }
    tables.push({
      head: [first, ...headers.slice(start, end)],
      rows: list.map((row) => ({ row, values: row.sizeValue.slice(start, end) })),
    })
  }
  return tables
}

export function sizeSystems({ zozoSizeList }: SizeRow) {
  const systems = new Map<string, string[]>()
  for (const { customerTypeId, zozoSizeName } of zozoSizeList)
    systems.set(customerTypeId, [...(systems.get(customerTypeId) ?? []), zozoSizeName])
  return [...systems].map(([type, names]) => ({ type, names: names.join() }))
}
