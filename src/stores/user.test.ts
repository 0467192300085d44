import { beforeEach, expect, test, vi } from 'vitest'
import { userGetConfig } from '~/api/config'
import { useStandInBackEnd } from '~backend/testing'
import { applyRemoteConfig, fetchRemoteConfig } from './configFetch'
import { remoteConfig } from './remoteConfig'
import { UserBound } from './UserBound'
import { userStore } from './user'

beforeEach(() => {
  useStandInBackEnd()
  userStore.storeUserId({ uid: 0 })
})

test('what belongs to a user is gone with the user, and a late answer never lands at the next one', async () => {
  const answers: ((value: string) => void)[] = []
  const name = new UserBound(() => new Promise<string>((resolve) => answers.push(resolve)))
  const stop = name.follow()
  expect(answers).toHaveLength(0)
  userStore.storeUserId({ uid: 1 })
  answers[0]?.('first')
  await vi.waitFor(() => expect(name.value).toBe('first'))
  const late = name.refresh()
  userStore.logOutLocally()
  expect(name.value).toBeUndefined()
  userStore.storeUserId({ uid: 2 })
  answers[1]?.('first again')
  await late
  expect(name.value).toBeUndefined()
  answers[2]?.('second')
  await vi.waitFor(() => expect(name.value).toBe('second'))
  stop()
})

test('an id of another kind signs nobody in', () => {
  expect(() => userStore.storeUserId({ uid: '5' })).toThrow(TypeError)
  expect(userStore.isLoggedIn).toBe(false)
})

test('a configuration that lacks what the app needs leaves the one before', async () => {
  await fetchRemoteConfig()
  const { config } = remoteConfig
  expect(remoteConfig.isReady).toBe(true)
  for (const broken of [undefined, [], {}, { site_config: {} }, 'x']) applyRemoteConfig(broken)
  expect(remoteConfig.config).toBe(config)
})

test('a banned user is signed out, also when the back end does not confirm it', async () => {
  const json = (await userGetConfig({})) as object
  userStore.storeUserId({ uid: 3 })
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('gone')))
  applyRemoteConfig({ ...json, user_info: { frozen: { banned: '违规' } } })
  await vi.waitFor(() => expect(userStore.isLoggedIn).toBe(false))
})
