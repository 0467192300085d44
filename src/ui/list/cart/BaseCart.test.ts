import { beforeEach, expect, test, vi } from 'vitest'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { BaseCart } from './BaseCart'

beforeEach(async () => {
  startMockBackEnd()
  await signInAs('13800001111')
})

test('a cart item with the quantity 0 shows 1, and changes from there', async () => {
  const item = { id: '1', selected: true, buy_count: 0 }
  const changeCount = vi.fn(async () => {})
  const done = async () => {}
  const cart = new BaseCart({ read: async () => ({ list: [{ list: [item] }] }), tick: done, remove: done, changeCount })
  await cart.load()
  expect(cart.countOf(item)).toBe(1)
  cart.setCount(item, 2)
  await cart.catchUp()
  expect(changeCount).toHaveBeenCalledExactlyOnceWith(item, 2)
})
