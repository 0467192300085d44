import { beforeEach, expect, test, vi } from 'vitest'
import { userGetConfig } from '~/api/config'
import { useStandInBackEnd } from '~backend/testing'
import { applyRemoteConfig, fetchRemoteConfig } from './configFetch'
import { remoteConfig } from './remoteConfig'
import { searchSettings } from './searchSettings'
import { userStore } from './user'

beforeEach(() => {
  useStandInBackEnd()
  userStore.storeUserId({ uid: 0 })
})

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
  for (const id of [5, 0]) {
    kept.UserId = String(id)
    window.dispatchEvent(Object.assign(new Event('storage'), { key: 'UserId' }))
    expect(userStore.currentUserId).toBe(id)
  }
})

test('a broken first configuration costs the user none of the chosen sites', () => {
  searchSettings.change({ site_list: ['3'] })
  applyRemoteConfig([])
  expect(searchSettings.settings.site_list).toEqual(['3'])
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
