import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { jsonToStringList } from '~/api/client/read'
import { phone } from '~/device/phone'
import { preferences } from '~/device/preferences'
import { CachedRequest } from './CachedRequest'
import { userStore } from './user/user'

const { appVersion } = phone
const cached = new CachedRequest('test', async () => ['yesterday'], jsonToStringList)

beforeEach(async () => {
  vi.useFakeTimers()
  preferences.clear()
  userStore.storeUserId({ uid: 1 })
  await cached.fetch()
  await vi.runAllTimersAsync()
})
afterEach(() => {
  phone.appVersion = appVersion
  vi.useRealTimers()
})

const hours = (count: number) => () => void vi.advanceTimersByTime(count * 3_600_000)

test.each([
  ['a cached response is used the next day', hours(24), ['yesterday']],
  ['a cached response expires after three days', hours(73), undefined],
  ['a cached response is not used for another user', () => userStore.storeUserId({ uid: 2 }), undefined],
  ['a cached response is not used after signing out', userStore.logOutLocally, undefined],
  ['a cached response is not used by a new version', () => Object.assign(phone, { appVersion: '9.9' }), undefined],
])('%s', (_, pass, expected) => {
  pass()
  expect(cached.last).toEqual(expected)
})

test('a response that arrives after another user has signed in is not cached', async () => {
  const late = cached.fetch()
  userStore.storeUserId({ uid: 2 })
  await late
  await vi.runAllTimersAsync()
  expect(cached.last).toBeUndefined()
})
