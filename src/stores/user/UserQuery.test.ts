import { beforeEach, expect, test, vi } from 'vitest'
import { UserQuery } from './UserQuery'
import { userStore } from './user'

/** A value to whose requests the test responds one by one. */
function held() {
  const responses: ((value: string) => void)[] = []
  const value = new UserQuery(() => new Promise<string>((resolve) => responses.push(resolve)))
  return { value, respond: (request: number, text: string) => responses[request]?.(text) }
}

beforeEach(() => userStore.storeUserId({ uid: 1 }))

test('a value loads at each sign-in, and late responses never reach the next user', async () => {
  const { value, respond } = held()
  const stop = value.startAutoRefresh()
  respond(0, 'first')
  await vi.waitFor(() => expect(value.value).toBe('first'))
  const late = value.refresh()
  userStore.logOutLocally()
  expect(value.value).toBeUndefined()
  userStore.storeUserId({ uid: 2 })
  respond(1, 'first again')
  await late
  expect(value.value).toBeUndefined()
  respond(2, 'second')
  await vi.waitFor(() => expect(value.value).toBe('second'))
  stop()
})

test('an older response never replaces a newer value', async () => {
  const { value, respond } = held()
  const requests = [value.refresh(), value.refresh(), value.refresh()]
  respond(1, 'second')
  await requests[1]
  respond(0, 'first')
  await requests[0]
  expect(value.value).toBe('second')
  value.set('changed by the user')
  respond(2, 'asked before that')
  await requests[2]
  expect(value.value).toBe('changed by the user')
})

test('a failure ends the loading only for the user it happened to', async () => {
  const value = new UserQuery(() => Promise.reject(new Error('away')))
  expect(value.isLoading).toBe(true)
  await value.refresh().catch(() => {})
  expect(value.isLoading).toBe(false)
  userStore.storeUserId({ uid: 2 })
  expect(value.isLoading).toBe(true)
})
