import { beforeEach, expect, test, vi } from 'vitest'
import { userStore } from './user'

beforeEach(() => userStore.storeUserId({ uid: 0 }))

test('an id of another kind signs nobody in', () => {
  expect(() => userStore.storeUserId({ uid: '5' })).toThrow(TypeError)
  expect(userStore.isLoggedIn).toBe(false)
})

test('a session that ends takes its user along, and nobody who has signed in since', () => {
  userStore.storeUserId({ uid: 1 })
  userStore.endSession(Date.now() - 1000)
  expect(userStore.isLoggedIn).toBe(true)
  userStore.endSession(Date.now())
  expect(userStore.isLoggedIn).toBe(false)
})

test('who signs in or out in one window does so in all', async () => {
  const kept: Record<string, string> = {}
  vi.stubGlobal('window', new EventTarget())
  vi.stubGlobal('localStorage', { getItem: (key: string) => kept[key] ?? null })
  vi.resetModules()
  const { userStore } = await import('./user')
  const left = vi.fn()
  userStore.onSignedOut(left)
  // A window that slept may hear of the next user first.
  for (const id of [5, 6, 0]) {
    kept.UserId = String(id)
    window.dispatchEvent(Object.assign(new Event('storage'), { key: 'UserId' }))
    expect(userStore.currentUserId).toBe(id)
  }
  expect(left).toHaveBeenCalledTimes(2)
})
