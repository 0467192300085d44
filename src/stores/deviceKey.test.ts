import { expect, test, vi } from 'vitest'

const keychain = { get: vi.fn(), put: vi.fn(), clear: vi.fn() }
vi.mock('~/device/keychain', () => ({ keychain }))

test.each([
  ['nothing is kept', async () => undefined, undefined, /^[0-9a-f]{32}$/, 1],
  ['only the preferences have it', async () => undefined, 'from preferences', /^from preferences$/, 1],
  ['both have one', async () => 'from keychain', 'from preferences', /^from keychain$/, 0],
  ['the keychain is broken', () => Promise.reject(new Error('locked')), 'from preferences', /^from preferences$/, 1],
])('the device key when %s', async (_, get, preferred, expected, puts) => {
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
  expect(deviceUserKey()).toMatch(expected)
  expect(keychain.put).toHaveBeenCalledTimes(puts)
})
