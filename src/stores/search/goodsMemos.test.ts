import { expect, test, vi } from 'vitest'
import { goodsMemos } from './goodsMemos'

vi.mock(import('~/device/database'), () => ({ runSql: () => Promise.reject(new Error('no file')) }))

test('the database is not asked before it has stored a note', async () => {
  expect(await goodsMemos.read('p1')).toBeUndefined()
})

test('a note is stored even if the browser gives the database no file', async () => {
  await goodsMemos.write('p1', { 刻字: '春' })
  await goodsMemos.write('p2', { 刻字: '秋' })
  expect(await goodsMemos.read('p1')).toEqual({ 刻字: '春' })
})
