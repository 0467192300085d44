import { afterEach, expect, test, vi } from 'vitest'
import { startMockBackEnd } from '~backend/testing'
import { OrderDeclaration } from './OrderDeclaration'

afterEach(() => void vi.useRealTimers())

test.each([
  [200_000, 0],
  [200_001, 1],
])('confirming a declaration of %i yen twice checks it %i times', (yen, times) => {
  startMockBackEnd()
  vi.useFakeTimers()
  const check = vi.fn()
  const declared = new OrderDeclaration('')
  declared.checkSoon(yen, check)
  vi.advanceTimersByTime(900)
  declared.checkSoon(yen, check)
  vi.advanceTimersByTime(900)
  expect(check).not.toHaveBeenCalled()
  vi.advanceTimersByTime(200)
  expect(check).toHaveBeenCalledTimes(times)
})
