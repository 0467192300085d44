import { beforeEach, expect, test, vi } from 'vitest'
import { UserQuery } from './UserQuery'
import { userStore } from './user'

/** A value to whose requests the test responds one by one. */
function held() {
  const answers: ((value: string) => void)[] = []
  const value = new UserQuery(() => new Promise<string>((resolve) => answers.push(resolve)))
  return { value, answer: (request: number, text: string) => answers[request]?.(text) }
}

beforeEach(() => userStore.storeUserId({ uid: 1 }))

test('a value loads at each sign-in, and late responses never reach the next user', async () => {
  const { value, answer } = held()
  const stop = value.follow()
  answer(0, 'first')
  await vi.waitFor(() => expect(value.value).toBe('first'))
  const late = value.refresh()
  userStore.logOutLocally()
  expect(value.value).toBeUndefined()
  userStore.storeUserId({ uid: 2 })
  answer(1, 'first again')
  await late
  expect(value.value).toBeUndefined()
  answer(2, 'second')
  await vi.waitFor(() => expect(value.value).toBe('second'))
  stop()
})

test('an older response never replaces a newer value', async () => {
  const { value, answer } = held()
  const asked = [value.refresh(), value.refresh(), value.refresh()]
  answer(1, 'second')
  await asked[1]
  answer(0, 'first')
  await asked[0]
  expect(value.value).toBe('second')
  value.set('changed by the user')
  answer(2, 'asked before that')
  await asked[2]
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
