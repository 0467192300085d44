import { beforeEach, expect, test } from 'vitest'
import { UserBound } from './UserBound'
import { userStore } from './user'

/** What is asked for, and how each request is answered. */
function held() {
  const answers: ((value: string) => void)[] = []
  const value = new UserBound(() => new Promise<string>((resolve) => answers.push(resolve)))
  return { value, answer: (request: number, text: string) => answers[request]?.(text) }
}

beforeEach(() => userStore.storeUserId({ uid: 1 }))

test('an answer that comes after its user has gone shows to nobody, and neither does what came before', async () => {
  const { value, answer } = held()
  value.set('first')
  const asked = value.refresh()
  userStore.logOutLocally()
  expect(value.value).toBeUndefined()
  answer(0, 'late')
  await asked
  userStore.storeUserId({ uid: 2 })
  expect(value.value).toBeUndefined()
})

test('an older answer never takes the place of a newer one', async () => {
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
