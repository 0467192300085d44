import { beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { signIn } from '~/features/signin/signIn'
import { layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { userStore } from '~/stores/user/user'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { signOut } from './signOut'

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001111')
})

async function answered(confirmed: boolean) {
  const work = Promise.all([signOut(), signOut()])
  await vi.waitFor(() => expect(layers.top).toBeDefined())
  layers.top?.close(confirmed)
  await work
}

test('signing out ends the session once the user confirms', async () => {
  await answered(false)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([true, 1])
  await answered(true)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([false, 0])
})

test("a clock set back since the sign-in doesn't prevent signing out", async () => {
  vi.setSystemTime(Date.now() - 3_600_000)
  await answered(true)
  vi.useRealTimers()
  expect(userStore.isLoggedIn).toBe(false)
})

test.each(['drop', 'error', 'refuse'] as const)(
  'a sign-out whose request fails (%s) still works, and is sent again later',
  async (kind) => {
    market.faults = [{ path: '/User/logout', kind }]
    const stop = sessionEnd.watchPendingSignOut()
    await answered(true)
    expect([userStore.isLoggedIn, market.sessions.size]).toEqual([false, 1])
    stop()

    market.faults = []
    const restarted = sessionEnd.watchPendingSignOut()
    await vi.waitFor(() => expect(market.sessions.size).toBe(0))
    restarted()
  },
)

test('an unsent sign-out never ends the session of the next user', async () => {
  market.faults = [{ path: '/User/logout', kind: 'drop' }]
  const stop = sessionEnd.watchPendingSignOut()
  await answered(true)
  market.faults = []
  await signIn('13800002222', '8888')
  connection.markLost()
  connection.markReachable()
  stop()
  sessionEnd.watchPendingSignOut()()
  await userGetPersonalInfo({})
  expect(userStore.isLoggedIn).toBe(true)
})

test('closing the app during a sign-out still signs the user out', async () => {
  market.faults = [{ path: '/User/logout', kind: 'slow', milliseconds: 100, times: 1 }]
  const ending = sessionEnd.signOut()
  expect(userStore.isLoggedIn).toBe(true)
  sessionEnd.watchPendingSignOut()()
  expect(userStore.isLoggedIn).toBe(false)
  await ending
})
