import { configure } from 'mobx'
import { vi } from 'vitest'
import './otherApps/install'

// As in the app: state is changed by plain assignments.
configure({ enforceActions: 'never' })

// Long enough for a machine with much else to do.
const { waitFor, waitUntil } = vi
vi.waitFor = (check, options = 30_000) => waitFor(check, options)
vi.waitUntil = (check, options = 30_000) => waitUntil(check, options)

// Tests have no browser, whose storage keeps what the app writes until the next start.
const kept = new Map<string, string>()
const storage = {
  get length() {
    return kept.size
  },
  key: (place: number) => [...kept.keys()][place] ?? null,
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: (key: string, value: string) => void kept.set(key, value),
  removeItem: (key: string) => void kept.delete(key),
  clear: () => kept.clear(),
}
Object.defineProperty(globalThis, 'localStorage', { value: storage, configurable: true, writable: true })
