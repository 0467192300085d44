import { expect, test } from 'vitest'
import type { ArtTable } from './drawing'
import { firstScreen } from './firstScreen'
import { tableOf } from './library'

const tables = import.meta.glob<ArtTable>('./tables/**/*.tsx', { import: 'default', eager: true })

test.each(Object.entries(tables))('the picture table %s contains only names that are looked up there', (path, table) => {
  const strays = Object.keys(table).filter((name) => tableOf(name) !== path || name in firstScreen)
  expect(strays).toEqual([])
})

const code = import.meta.glob<string>(['/src/**/*.{ts,tsx}', '/backend/**/*.ts', '!/**/*.{test,kit}.*'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('every picture that the code names has a drawing', () => {
  const drawn = new Set([firstScreen, ...Object.values(tables)].flatMap((table) => Object.keys(table)))
  const named = Object.values(code).flatMap((text) => text.match(/(?<=['"])assets\/[\w /-]+\.\w+(?=['"])/g) ?? [])
  expect(named.filter((name) => !drawn.has(name))).toEqual([])
})
