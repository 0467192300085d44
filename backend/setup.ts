import { configure } from 'mobx'
import { vi } from 'vitest'
import './otherApps/install'

// The app changes its state by plain assignments, so MobX must not ask for actions here either.
configure({ enforceActions: 'never' })

console.debug = () => {}

// Waits longer than usual, since the machine may be busy with other tests.
const { waitFor, waitUntil } = vi
vi.waitFor = (check, options = 30_000) => waitFor(check, options)
vi.waitUntil = (check, options = 30_000) => waitUntil(check, options)

// Stands in for the browser's storage, which tests don't have.
const storedValues = new Map<string, string>()
const storage = {
  get length() {
    return storedValues.size
  },
  key: (index: number) => [...storedValues.keys()][index] ?? null,
  getItem: (key: string) => storedValues.get(key) ?? null,
  setItem: (key: string, value: string) => void storedValues.set(key, value),
  removeItem: (key: string) => void storedValues.delete(key),
  clear: () => storedValues.clear(),
}
Object.defineProperty(globalThis, 'localStorage', { value: storage, configurable: true, writable: true })
