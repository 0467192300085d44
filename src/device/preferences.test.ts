import { autorun } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'

const storageOf = (stored: Record<string, string>, isFull = false) => ({
  getItem: (key: string) => stored[key] ?? null,
  removeItem: (key: string) => delete stored[key],
  setItem(key: string, value: string) {
    if (isFull) throw new DOMException('full', 'QuotaExceededError')
    stored[key] = value
  },
})

const open = async (stored: Record<string, string>, isFull = false) => {
  vi.stubGlobal('localStorage', storageOf(stored, isFull))
  vi.resetModules()
  return (await import('./preferences')).preferences
}

beforeEach(() => vi.spyOn(console, 'warn').mockImplementation(() => {}))

test('stored values outlast a restart, and deleted ones are gone', async () => {
  const stored = {}
  const first = await open(stored)
  first.write('text', '12')
  first.write('flag', false)
  first.write('map', { a: 1 })
  first.write('gone', 1)
  first.write('gone', undefined)
  const next = await open(stored)
  expect(['text', 'flag', 'map', 'gone'].map((name) => next.read(name))).toEqual(['12', false, { a: 1 }, undefined])
})

test('a value that another window writes shows at once', async () => {
  const stored: Record<string, string> = { flag: 'true' }
  vi.stubGlobal('window', new EventTarget())
  const preferences = await open(stored)
  const seen: unknown[] = []
  autorun(() => seen.push(preferences.read('flag')))
  stored.flag = 'false'
  window.dispatchEvent(Object.assign(new Event('storage'), { key: 'flag' }))
  expect(seen).toEqual([true, false])
})

test('if the user forbids all storage, values still last until the app is closed', async () => {
  const forbid = () => {
    throw new DOMException('denied', 'SecurityError')
  }
  Object.defineProperty(globalThis, 'localStorage', { configurable: true, get: forbid })
  vi.resetModules()
  const { preferences } = await import('./preferences')
  expect(preferences.write('flag', true)).toBe(false)
  expect(preferences.read('flag')).toBe(true)
})

test('a broken value is undefined, and full storage still keeps values in memory', async () => {
  const preferences = await open({ broken: '{"a":' }, true)
  expect(preferences.read('broken')).toBeUndefined()
  expect(preferences.write('broken', 5)).toBe(false)
  expect(preferences.read('broken')).toBe(5)
})
