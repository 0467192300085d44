import { expect, test, vi } from 'vitest'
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
