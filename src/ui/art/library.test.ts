import { expect, test } from 'vitest'
import type { ArtTable } from './drawing'
import { firstScreen } from './firstScreen'
import { tableOf } from './library'

const tables = import.meta.glob<ArtTable>('./tables/**/*.tsx', { import: 'default', eager: true })

test.each(Object.entries(tables))('%s holds pictures that are looked for there', (path, table) => {
  const strays = Object.keys(table).filter((name) => tableOf(name) !== path || name in firstScreen)
  expect(strays).toEqual([])
})
