import { expect, test, vi } from 'vitest'
import { PlainPreferenceKey, SharedPreferenceKey } from '~/device/preferences'
import { cartCount } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { prepareApp } from './prepareApp'

test('a late configuration delays neither the number on 购物袋 nor the end of the guides for new users', async () => {
  vi.stubGlobal('addEventListener', () => {})
  const market = startMockBackEnd()
  await signInAs('13800001111')
  market.faults = [{ path: '/User/getConfig', kind: 'slow', milliseconds: 60_000 }]
  void prepareApp(async () => {})
  // After five seconds, the app would go on without the configuration.
  await vi.waitFor(() => expect([cartCount.value, userStore.isNewUser]).toEqual([expect.any(Number), false]), 4000)
})

test('a damaged stored value or configuration makes no request too long for a server', async () => {
  const damage = '9'.repeat(20_000)
  const names = [...Object.values(PlainPreferenceKey), ...Object.values(SharedPreferenceKey), 'DeviceId']
  for (const name of names) localStorage.setItem(name, JSON.stringify(damage))
  vi.resetModules()
  const { prepareApp } = await import('./prepareApp')
  const { remoteConfig } = await import('~/stores/config/remoteConfig')
  const { userGetConfig } = await import('~/api/content/config')
  vi.stubGlobal('addEventListener', () => {})
  startMockBackEnd().config = { abt: damage, client_ip: 'damaged' }
  const send = vi.fn(fetch)
  vi.stubGlobal('fetch', send)
  await prepareApp(async () => {})
  expect(remoteConfig.config?.client_ip).toBe('damaged')
  await userGetConfig({})
  expect(Math.max(...send.mock.calls.map(([url]) => String(url).length))).toBeLessThan(2000)
})
