import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { siteGetAllCat } from '~/api/sellers/sites'
import { connection } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { startMockBackEnd } from '~backend/testing'
import { watchConnection } from './watchConnection'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('addEventListener', () => {})
  remoteConfig.config = parseRemoteAppConfig({ site_config: { jump: [] }, index_bottom: {} })
})
afterEach(() => void vi.useRealTimers())

test('a connection that drops again after each check is checked less and less often', async () => {
  const ask = vi.fn(async () => {
    connection.markReachable()
    setTimeout(connection.markLost, 50)
  })
  connection.markLost()
  void watchConnection(ask)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ask.mock.calls.length).toBeGreaterThan(5)
  expect(ask.mock.calls.length).toBeLessThan(12)
  ask.mockClear()
  await vi.advanceTimersByTimeAsync(3_600_000)
  expect(ask.mock.calls.length).toBeLessThan(65)
})

test('any response of the back end ends the loss of the connection', async () => {
  startMockBackEnd()
  connection.markLost()
  const { reconnects } = connection
  await siteGetAllCat({ site_id: '4' })
  expect([connection.isLost, connection.reconnects]).toEqual([false, reconnects + 1])
})

test('if the network comes back during a check, another check follows at once', async () => {
  const comeBack = new Set<() => void>()
  vi.stubGlobal('addEventListener', (type: string, listener: () => void) => type === 'online' && comeBack.add(listener))
  let giveUp = () => {}
  const ask = vi.fn(() => new Promise<void>((_, reject) => (giveUp = reject)))
  connection.markLost()
  void watchConnection(ask)
  for (const _ of [1, 2, 3, 4, 5]) {
    await vi.advanceTimersByTimeAsync(15_000)
    giveUp()
  }
  await vi.advanceTimersByTimeAsync(15_000)
  const { length } = ask.mock.calls
  for (const listener of comeBack) listener()
  giveUp()
  await vi.advanceTimersByTimeAsync(10)
  expect(ask).toHaveBeenCalledTimes(length + 1)
})
