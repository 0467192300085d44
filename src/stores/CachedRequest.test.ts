import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { jsonToStringList } from '~/api/client/read'
import { phone } from '~/device/phone'
import { preferences } from '~/device/preferences'
import { CachedRequest } from './CachedRequest'
import { userStore } from './user/user'

const { appVersion } = phone
const kept = new CachedRequest('test', async () => ['yesterday'], jsonToStringList)

beforeEach(async () => {
  vi.useFakeTimers()
  preferences.clear()
  userStore.storeUserId({ uid: 1 })
  await kept.ask()
  await vi.runAllTimersAsync()
})
afterEach(() => {
  phone.appVersion = appVersion
  vi.useRealTimers()
})

const hours = (count: number) => () => void vi.advanceTimersByTime(count * 3_600_000)

test.each([
  ['the next day', hours(24), ['yesterday']],
  ['after three days', hours(73), undefined],
  ['to somebody else', () => userStore.storeUserId({ uid: 2 }), undefined],
  ['to nobody', userStore.logOutLocally, undefined],
  ['in a new version', () => Object.assign(phone, { appVersion: '9.9' }), undefined],
])('an answer counts %s: %s', (_, pass, expected) => {
  pass()
  expect(kept.last).toEqual(expected)
})

test('who leaves before the answer comes hands it to nobody', async () => {
  const late = kept.ask()
  userStore.storeUserId({ uid: 2 })
  await late
  await vi.runAllTimersAsync()
  expect(kept.last).toBeUndefined()
})
