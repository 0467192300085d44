import { expect, test } from 'vitest'
import { sizeSystems, sizeTables } from './sizeTables'

const headers = Array.from({ length: 9 }, (_, index) => `h${index}`)
const row = (count: number) => ({ name: 'M', sizeValue: headers.slice(0, count), zozoSizeList: [] })

test.each([
  [9, headers, [4, 4, 1]],
  [6, headers, [4]],
  [9, [], []],
])('a size chart with %i values is split into tables that fit a phone', (count, title, widths) => {
  const tables = sizeTables({ title: ['尺码', ...title], list: [row(9), row(count)] })
  expect(tables.map(({ head }) => head.length - 1)).toEqual(widths)
  expect(tables.flatMap(({ rows }) => rows[0]?.values)).toEqual(
    headers.slice(
      0,
      widths.reduce((sum, width) => sum + width, 0),
    ),
  )
})

test('the names of a size are grouped by system', () => {
  const zozoSizeList = ['1', '2', '1'].map((customerTypeId, index) => ({ customerTypeId, zozoSizeName: `S${index}` }))
  expect(sizeSystems({ ...row(1), zozoSizeList })).toEqual([
    { type: '1', names: 'S0,S2' },
    { type: '2', names: 'S1' },
  ])
})
