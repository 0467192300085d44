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

test('whoever confirms is signed out, and the back end knows it', async () => {
  await answered(false)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([true, 1])
  await answered(true)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([false, 0])
})

test('a clock that has gone back since the sign-in keeps nobody signed in', async () => {
  vi.setSystemTime(Date.now() - 3_600_000)
  await answered(true)
  vi.useRealTimers()
  expect(userStore.isLoggedIn).toBe(false)
})

test.each(['drop', 'error', 'refuse'] as const)(
  'after "%s" the user is signed out all the same, and the back end hears of it later',
  async (kind) => {
    market.faults = [{ path: '/User/logout', kind }]
    const stop = sessionEnd.follow()
    await answered(true)
    expect([userStore.isLoggedIn, market.sessions.size]).toEqual([false, 1])
    stop()

    market.faults = []
    const restarted = sessionEnd.follow()
    await vi.waitFor(() => expect(market.sessions.size).toBe(0))
    restarted()
  },
)

test('a sign-out that the back end did not hear never ends the session of whoever signs in next', async () => {
  market.faults = [{ path: '/User/logout', kind: 'drop' }]
  const stop = sessionEnd.follow()
  await answered(true)
  market.faults = []
  await signIn('13800002222', '8888')
  connection.lost()
  connection.reached()
  stop()
  sessionEnd.follow()()
  await userGetPersonalInfo({})
  expect(userStore.isLoggedIn).toBe(true)
})

test('whoever closes the app in the middle of it finds itself signed out', async () => {
  market.faults = [{ path: '/User/logout', kind: 'slow', milliseconds: 100, times: 1 }]
  const ending = sessionEnd.signOut()
  expect(userStore.isLoggedIn).toBe(true)
  sessionEnd.follow()()
  expect(userStore.isLoggedIn).toBe(false)
  await ending
})
