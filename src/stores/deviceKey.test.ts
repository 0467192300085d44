import { expect, test, vi } from 'vitest'

const keychain = { get: vi.fn(), put: vi.fn(), clear: vi.fn() }
vi.mock('~/device/keychain', () => ({ keychain }))

const own = '0123456789abcdef'.repeat(2)
const other = 'f'.repeat(32)

test.each([
  ['nothing is kept', async () => undefined, undefined, 'new', 1],
  ['only the preferences have it', async () => undefined, own, 'own', 1],
  ['both have one', async () => own, other, 'own', 0],
  ['the keychain is broken', () => Promise.reject(new Error('locked')), own, 'own', 1],
  ['the keychain has a damaged one', async () => `${own}0`, own, 'own', 1],
  ['both have a damaged one', async () => `${own}\n`, { key: own }, 'new', 1],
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
  expect(deviceUserKey()).toMatch(/^[0-9a-f]{32}$/)
  expect(deviceUserKey() === own ? 'own' : 'new').toBe(expected)
  expect(keychain.put).toHaveBeenCalledTimes(puts)
})
