import { expect, test } from 'vitest'
import type { ArtTable } from './drawing'
import { firstScreen } from './firstScreen'
import { tableOf } from './library'

const tables = import.meta.glob<ArtTable>('./tables/**/*.tsx', { import: 'default', eager: true })

test.each(Object.entries(tables))('the picture table %s contains only names that are looked up there', (path, table) => {
  const strays = Object.keys(table).filter((name) => tableOf(name) !== path || name in firstScreen)
  expect(strays).toEqual([])
})

const code = import.meta.glob<string>(
  ['/src/**/*.{ts,tsx}', '/backend/**/*.ts', '!/**/*.{test,kit}.*', '!/src/ui/art/{tables/**,firstScreen.tsx}'],
  {
    query: '?raw',
    import: 'default',
    eager: true,
  },
)

const drawn = [firstScreen, ...Object.values(tables)].flatMap((table) => Object.keys(table))
const named = Object.values(code).flatMap((text) => text.match(/(?<=['"])assets\/[\w /-]+\.\w+(?=['"])/g) ?? [])

test('every picture that the code names has a drawing', () => {
  expect(named.filter((name) => !drawn.includes(name))).toEqual([])
})

test('every drawing is shown somewhere', () => {
  const patterns = Object.values(code).flatMap((text) => text.match(/assets\/([\w /.-]|\$\{[^}]+\})+/g) ?? [])
  const shown = new RegExp(`^(${patterns.map((name) => name.replace(/\$\{[^}]+\}/g, '.+')).join('|')})$`)
  expect(drawn.filter((name) => !shown.test(name))).toEqual([])
})
