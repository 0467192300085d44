import { beforeEach, expect, test, vi } from 'vitest'
import { notSignedIn } from '~/api/client/request'
import { userGetConfig } from '~/api/content/config'
import { pageSettled } from '~/device/idle'
import { preferences } from '~/device/preferences'
import { startMockBackEnd } from '~backend/testing'
import { searchSettings } from '../search/searchSettings'
import { userStore } from '../user/user'
import { applyRemoteConfig, fetchRemoteConfig, restoreRemoteConfig } from './configFetch'
import { connection } from './connection'
import { apiHosts } from './hosts'
import { remoteConfig } from './remoteConfig'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  market = startMockBackEnd()
})

test('a broken first configuration leaves the chosen sites unchanged', () => {
  searchSettings.chooseSites(['3'])
  applyRemoteConfig([])
  expect(searchSettings.searchSiteListOrDefault).toEqual(['3'])
})

const proposing = (...default_site_id: number[]) => ({ index_bottom: {}, site_config: { ai_search: { default_site_id } } })

test.each([
  ['a user who signs in again keeps their sites if the proposal is unchanged', [1], undefined, ['3']],
  ['a user who signs in again gets newly proposed sites', [2], undefined, ['2']],
  ['a user who signs in again gets the sites chosen while signed out', [2], ['5'], ['5']],
])('%s', (_, proposed, chosenMeanwhile, expected) => {
  userStore.storeUserId({ uid: 3 })
  applyRemoteConfig(proposing(1))
  searchSettings.chooseSites(['3'])
  userStore.logOutLocally()
  applyRemoteConfig(proposing(...proposed))
  if (chosenMeanwhile) searchSettings.chooseSites(chosenMeanwhile)
  userStore.storeUserId({ uid: 3 })
  applyRemoteConfig(proposing(...proposed))
  expect(searchSettings.searchSiteListOrDefault).toEqual(expected)
})

test('an incomplete configuration does not replace the current one', async () => {
  await fetchRemoteConfig()
  const { config } = remoteConfig
  expect(remoteConfig.isReady).toBe(true)
  const sound = { index_bottom: {} }
  const sites = { index_bottom: { site_list: 'x' } }
  const user = [{ user_info: 'x' }, { user_info: { frozen: 'x' } }].map((broken) => ({ ...sound, ...broken }))
  for (const broken of [undefined, [], {}, { site_config: {} }, 'x', sites, ...user]) {
    applyRemoteConfig(broken)
    expect(remoteConfig.config).toBe(config)
  }
  applyRemoteConfig({ ...sound, user_info: [] })
  expect(remoteConfig.config).not.toBe(config)
})

test('requests only go to valid hosts of the service', () => {
  const foreign = ['evil.test', 'evilmall.test', 'evil.test/x.mall.test', 'evil.test?.mall.test', 'evil.test#.mall.test']
  const api_host_list = ['0', null, '', '[', 'a b', 'https://one.mall.test/', ...foreign, 'one.mall.test', 'mapi-2.mall-web.test']
  applyRemoteConfig({ index_bottom: {}, api_host_list })
  expect(apiHosts.hostList).toEqual(['one.mall.test', 'mapi-2.mall-web.test'])
})

test('the configuration of the last visit is used until a new one arrives', async () => {
  await fetchRemoteConfig()
  await vi.waitUntil(() => preferences.read('kept_config'))
  const { config } = remoteConfig
  remoteConfig.config = undefined
  restoreRemoteConfig()
  expect([remoteConfig.config, remoteConfig.owner]).toEqual([config, undefined])
  await fetchRemoteConfig()
  expect(remoteConfig.owner).toBe(userStore.currentUserId)
})

test('after a broken configuration, the next start uses the last valid one', async () => {
  await fetchRemoteConfig()
  await vi.waitUntil(() => preferences.read('kept_config'))
  const { config } = remoteConfig
  market.config = { index_bottom: 'x' }
  await fetchRemoteConfig()
  await pageSettled()
  remoteConfig.config = undefined
  restoreRemoteConfig()
  expect(remoteConfig.config).toEqual(config)
})

test('a banned user is signed out even if the back end does not respond', async () => {
  const json = (await userGetConfig({})) as object
  userStore.storeUserId({ uid: 3 })
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('gone')))
  applyRemoteConfig({ ...json, user_info: { frozen: { banned: '违规' } } })
  await vi.waitFor(() => expect(userStore.isLoggedIn).toBe(false))
})

test.each([[0], ['0'], [false], [[]], [['']], [{}], [null]])('a ban without a reason signs nobody out: %j', (banned) => {
  userStore.storeUserId({ uid: 3 })
  applyRemoteConfig({ index_bottom: {}, user_info: { frozen: { banned } } })
  expect(userStore.isLoggedIn).toBe(true)
})

test('a late configuration for a banned user does not affect the next user', async () => {
  userStore.storeUserId({ uid: 3 })
  market.config = { user_info: { frozen: { banned: '违规' } } }
  const late = fetchRemoteConfig()
  userStore.storeUserId({ uid: 4 })
  const { config } = remoteConfig
  await late
  expect(remoteConfig.config).toBe(config)
})

test.each([
  [{ kind: 'drop' }, 'another.mall.test'],
  [{ kind: 'html' }, 'another.mall.test'],
  [{ kind: 'error' }, 'another.mall.test'],
  [{ kind: 'refuse' }, 'first.mall.test'],
  [{ kind: 'refuse', code: notSignedIn }, 'first.mall.test'],
] as const)('after the fault %j, the connection is lost and %s is used next', async (fault, next) => {
  apiHosts.updateHostList([])
  apiHosts.forgiveAll()
  apiHosts.updateHostList(['first.mall.test', 'another.mall.test'])
  market.faults = [{ host: 'first.mall.test', times: 1, ...fault }]
  const { reconnects } = connection
  await expect(fetchRemoteConfig()).rejects.toThrow()
  expect([connection.isLost, apiHosts.selectedHost]).toEqual([true, next])
  await fetchRemoteConfig()
  expect([connection.isLost, connection.reconnects]).toEqual([false, reconnects + 1])
})
