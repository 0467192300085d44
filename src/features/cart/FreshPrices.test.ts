import { expect, test, vi } from 'vitest'
import { cartRefreshCart } from '~/api/checkout/cart'
import { userStore } from '~/stores/user/user'
import { FreshPrices } from './FreshPrices'

vi.mock(import('~/api/checkout/cart'), () => ({ cartRefreshCart: vi.fn(async () => {}) }))

test('each user can update prices once in ten minutes, unless the clock went back', async () => {
  const asks = async (uid: number) => {
    vi.mocked(cartRefreshCart).mockClear()
    userStore.storeUserId({ uid })
    await new FreshPrices().refresh()
    return vi.mocked(cartRefreshCart).mock.calls.length
  }
  expect([await asks(1), await asks(1), await asks(2), await asks(1)]).toEqual([1, 0, 1, 0])
  vi.setSystemTime(Date.now() - 3_600_000)
  expect(await asks(1)).toBe(1)
  vi.useRealTimers()
})
