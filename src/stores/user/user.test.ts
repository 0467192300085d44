import { beforeEach, expect, test, vi } from 'vitest'
import { userStore } from './user'

beforeEach(() => userStore.storeUserId({ uid: 0 }))

test('an id that is not a number signs no user in', () => {
  expect(() => userStore.storeUserId({ uid: 'five' })).toThrow(TypeError)
  expect(userStore.isLoggedIn).toBe(false)
})

test('the end of a session signs out its own user, not the next one', () => {
  userStore.storeUserId({ uid: 1 })
  const endFirst = userStore.sessionEnder()
  userStore.storeUserId({ uid: 2 })
  endFirst()
  expect(userStore.currentUserId).toBe('2')
  userStore.sessionEnder()()
  expect(userStore.isLoggedIn).toBe(false)
})

test('signing in or out in one window does so in all', async () => {
  const storage: Record<string, string> = {}
  vi.stubGlobal('window', new EventTarget())
  vi.stubGlobal('localStorage', { getItem: (key: string) => storage[key] ?? null })
  vi.resetModules()
  const { userStore } = await import('./user')
  const left = vi.fn()
  userStore.onSignedOut(left)
  // A window that was asleep may only see the next user's sign-in, and not the sign-out before it.
  for (const [text, id] of [
    ['5', '5'],
    ['"9007199254740993"', '9007199254740993'],
    ['0', ''],
  ] as const) {
    storage.UserId = text
    window.dispatchEvent(Object.assign(new Event('storage'), { key: 'UserId' }))
    expect(userStore.currentUserId).toBe(id)
  }
  expect(left).toHaveBeenCalledTimes(2)
})

test('a user counts as new until the back end says that they have paid', async () => {
  const dataSent = vi.fn()
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: dataSent() }))
  dataSent.mockReturnValueOnce({ has_paid: true }).mockReturnValueOnce({ has_payed_order: true })
  await expect(userStore.settleNewUserFlag()).rejects.toThrow()
  expect(userStore.isNewUser).toBe(true)
  await userStore.settleNewUserFlag()
  expect(userStore.isNewUser).toBe(false)
})
