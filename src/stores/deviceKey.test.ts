import { expect, test, vi } from 'vitest'

const keychain = { get: vi.fn(), put: vi.fn(), clear: vi.fn() }
vi.mock(import('~/device/keychain'), () => ({ keychain }))

const own = '0123456789abcdef'.repeat(2)
const other = 'f'.repeat(32)

test.each([
  ['without a stored device key, a new one is made', async () => undefined, undefined, 'new', 1],
  ['a device key in the preferences is used, and copied to the keychain', async () => undefined, own, 'own', 1],
  ['a device key in the keychain is preferred to the one in the preferences', async () => own, other, 'own', 0],
  [
    'if the keychain is broken, the device key comes from the preferences',
    () => Promise.reject(new Error('locked')),
    own,
    'own',
    1,
  ],
  ['if the keychain has a damaged device key, the preferences replace it', async () => `${own}0`, own, 'own', 1],
  ['if both stored device keys are damaged, a new one is made', async () => `${own}\n`, { key: own }, 'new', 1],
])('%s', async (_, get, preferred, expected, puts) => {
  vi.resetModules()
  vi.clearAllMocks()
  localStorage.clear()
  if (preferred) localStorage.setItem('UserKey', JSON.stringify(preferred))
  keychain.get.mockImplementation(get)
  keychain.put.mockRejectedValue(new Error('full'))
  keychain.clear.mockRejectedValue(new Error('locked'))
  vi.spyOn(console, 'debug').mockImplementation(() => {})
  const { deviceUserKey, loadDeviceUserKey } = await import('./deviceKey')
  await loadDeviceUserKey()
  expect(deviceUserKey()).toMatch(/^[0-9a-f]{32}$/)
  expect(deviceUserKey() === own ? 'own' : 'new').toBe(expected)
  expect(keychain.put).toHaveBeenCalledTimes(puts)
})
