import { beforeEach, expect, test, vi } from 'vitest'
import { userBindMobile } from '~/api/session'
import { layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import type { Market } from '~backend/market'
import { useStandInBackEnd } from '~backend/testing'
import { signOut } from './signOut'

let market: Market
beforeEach(async () => {
  market = useStandInBackEnd()
  userStore.storeUserId(await userBindMobile({ mobile: '13800001111', captcha: '8888' }))
})

async function answered(confirmed: boolean) {
  const work = Promise.all([signOut(), signOut()])
  await vi.waitFor(() => expect(layers.top).toBeDefined(), { timeout: 4000 })
  layers.top?.close(confirmed)
  await work
}

test('whoever confirms is signed out, and the back end knows it', async () => {
  await answered(false)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([true, 1])
  await answered(true)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([false, 0])
})

test('a dead line keeps nobody signed in, and the back end knows it later', async () => {
  market.faults = [{ path: '/User/logout', kind: 'drop' }]
  connection.lost()
  await answered(true)
  expect([userStore.isLoggedIn, market.sessions.size]).toEqual([false, 1])
  market.faults = []
  connection.reached()
  await vi.waitFor(() => expect(market.sessions.size).toBe(0))
})
