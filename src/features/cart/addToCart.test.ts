import { beforeEach, expect, test, vi } from 'vitest'
import { cartRefusals } from '~/api/checkout/cart'
import { preferences } from '~/device/preferences'
import { signIn } from '~/features/signin/signIn'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { cartCount } from '~/stores/user/counts'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { goods as onSale } from '~backend/catalogue/goods'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { addToCart } from './addToCart'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/navigation/signInGuard'))

const { pid, siteId } = onSale.find(({ auction, stock }) => !auction && stock > 3) as (typeof onSale)[number]
const goods = { pid, site_id: siteId, origin_pid: '', count: 1 }

let market: Market

beforeEach(async () => {
  preferences.clear()
  market = startMockBackEnd()
  await signIn('13800001110', '8888')
  await cartCount.refresh()
})

/** `hasArrived` says whether the back end receives the request. */
function loseResponse(hasArrived: boolean) {
  const { fetch } = globalThis
  vi.stubGlobal('fetch', async (...args: Parameters<typeof fetch>) => {
    const isLost = String(args[0]).includes('/Cart/userAddCart')
    if (!isLost || hasArrived) await fetch(...args)
    if (isLost) throw new TypeError('Failed to fetch')
    return fetch(...args)
  })
}

test.each([
  ['an item that was added without a response is counted', true, '成功加入购物袋', 1],
  ["an item that didn't reach the cart is reported as failed", false, '网络请求失败', 0],
])('%s', async (_, hasArrived, toast, count) => {
  loseResponse(hasArrived)
  expect(await addToCart(goods)).toBe(hasArrived)
  expect([takeToast(), cartCount.value]).toEqual([toast, count])
})

test.each([
  ['signing in again after the session has ended adds the item', '13800001110', 1],
  ['signing in as another user after the session has ended adds nothing', '13800001120', 0],
])('%s', async (_, phone, count) => {
  market.faults = [{ path: '/Cart/userAddCart', kind: 'signedOut', times: 1 }]
  vi.mocked(ensureLoggedInAsync).mockImplementation(async () => {
    await signIn(phone, '8888')
    return true
  })
  expect(await addToCart(goods)).toBe(count > 0)
  await cartCount.refresh()
  expect(cartCount.value).toBe(count)
})

test('a full cart is explained in a dialog instead of a toast', async () => {
  market.faults = [{ path: '/Cart/userAddCart', kind: 'refuse', code: cartRefusals.isFull, message: '购物袋满了' }]
  takeToast()
  expect(await addToCart(goods)).toBe(false)
  expect(takeToast()).toBeUndefined()
  expect(showConfirmDialog).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ content: '购物袋满了' }))
})
