import { beforeEach, expect, test, vi } from 'vitest'
import { SharedPreferenceKey } from '~/device/preferences'
import { buildSettings } from '~/device/settings'

const fresh = async () => {
  vi.resetModules()
  return (await import('./hosts')).apiHosts
}
const hostList = ['a.mall.test', 'b.mall.test']

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers({ now: Date.parse('2026-03-10T12:00Z') })
})

test('each lost host is replaced by the next one, but only once until `forgiveAll`', async () => {
  const hosts = await fresh()
  const fetched = vi.fn()
  hosts.updateHostList(['a', 'b'])
  hosts.onSelected = fetched
  hosts.switchAfterError('a')
  hosts.switchAfterError('a')
  expect(hosts.selectedHost).toBe('b')
  hosts.switchAfterError('b')
  expect(hosts.selectedHost).toBe(buildSettings.fallbackApiHost)
  hosts.switchAfterError(buildSettings.fallbackApiHost)
  expect(hosts.selectedHost).toBe('a')
  hosts.switchAfterError('a')
  expect(hosts.selectedHost).toBe('a')
  hosts.forgiveAll()
  hosts.switchAfterError('a')
  expect(hosts.selectedHost).toBe('b')
  expect(fetched).toHaveBeenCalledTimes(4)
})

test.each([
  ['2026-03-09T01:00Z', 'b.mall.test'],
  ['2026-03-08T23:00Z', 'a.mall.test'],
  ['2027-03-08T23:00Z', 'a.mall.test'],
])('the host b.mall.test, chosen at %s, is %s at the next start', async (chosenAt, expected) => {
  const [, selectedHost] = hostList
  localStorage.setItem(SharedPreferenceKey.requestDomainValue, JSON.stringify({ hostList, selectedHost }))
  localStorage.setItem(SharedPreferenceKey.requestDomain, String(Date.parse(chosenAt)))
  const hosts = await fresh()
  hosts.load()
  expect(hosts.selectedHost).toBe(expected)
})

test('a stored host of a stranger is not used', async () => {
  const stored = { hostList: ['evil.test', ...hostList], selectedHost: 'evil.test' }
  localStorage.setItem(SharedPreferenceKey.requestDomainValue, JSON.stringify(stored))
  const hosts = await fresh()
  hosts.load()
  expect([hosts.selectedHost, hosts.hostList]).toEqual(['', hostList])
})

test('an unchanged list keeps the selected host, and a broken stored list is ignored', async () => {
  localStorage.setItem(SharedPreferenceKey.requestDomainValue, '["nonsense"]')
  const hosts = await fresh()
  hosts.load()
  hosts.updateHostList(['a'])
  hosts.select('z')
  hosts.updateHostList(['a'])
  expect(hosts.selectedHost).toBe('z')
})
