import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { openLoginPage } from '~/navigation/signInGuard'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { ensureLoginForBrowsingScene } from './browsingGate'

vi.mock(import('~/navigation/signInGuard'), () => ({ openLoginPage: vi.fn() }))

const { needCheckLogin } = SharedPreferenceKey
const configure = (login: object) => {
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, login })
}
/** Browses without being signed in. Returns whether the sign-in opened, and whether the user could go on. */
async function knock(scene: 'goods' | 'search' = 'goods') {
  vi.mocked(openLoginPage).mockClear()
  const passes = await ensureLoginForBrowsingScene(scene)
  return [vi.mocked(openLoginPage).mock.calls.length > 0 ? 'asks' : 'is quiet', passes]
}

beforeEach(() => {
  userStore.logOutLocally()
  preferences.write(needCheckLogin, undefined)
  vi.useFakeTimers({ toFake: ['Date'] })
})
afterEach(() => vi.useRealTimers())

test.each([
  ['never', { goods: 0 }, 'is quiet', true],
  ['always, and refuses those who decline', { goods: 2 }, 'asks', false],
  ['without a rule, but lets everyone pass', { goods: 7 }, 'asks', true],
])('the gate asks for a sign-in %s', async (_, login, asks, passes) => {
  configure(login)
  expect([await knock(), await knock()]).toEqual([
    [asks, passes],
    [asks, passes],
  ])
  userStore.currentUserId = '1'
  expect(await knock()).toEqual(['is quiet', true])
})

test('at the first start, the gate waits for the configuration', async () => {
  Object.assign(remoteConfig, { config: undefined, isLoadingFirst: true })
  const result = knock()
  configure({ goods: 0 })
  remoteConfig.isLoadingFirst = false
  expect(await result).toEqual(['is quiet', true])
})

test('signing in at the gate lets the user pass', async () => {
  configure({ goods: 2 })
  vi.mocked(openLoginPage).mockImplementationOnce(async () => {
    userStore.currentUserId = '1'
    return undefined
  })
  expect(await ensureLoginForBrowsingScene('goods')).toBe(true)
})

test('the gate asks once a day per scene, even if its memory is damaged', async () => {
  configure({ goods: 1, search: 1 })
  preferences.write(needCheckLogin, ['goods'])
  vi.setSystemTime('2026-05-01T12:00:00')
  expect([await knock(), await knock(), await knock('search')]).toEqual([
    ['asks', true],
    ['is quiet', true],
    ['asks', true],
  ])
  vi.setSystemTime('2026-05-02T11:59:59')
  expect(await knock()).toEqual(['is quiet', true])
  vi.setSystemTime('2026-05-02T12:00:00')
  expect(await knock()).toEqual(['asks', true])
})
