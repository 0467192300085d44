import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tickingNow } from './clock'

beforeEach(() => vi.useFakeTimers({ now: 500 }))
afterEach(() => vi.useRealTimers())

test('all readers tick together at full seconds, and no timer runs when nobody reads', () => {
  const seen: number[][] = [[], []]
  const stops = seen.map((times) => autorun(() => times.push(tickingNow())))
  vi.advanceTimersByTime(2000)
  expect(seen[0]).toEqual(seen[1])
  expect(seen[0]?.slice(-2)).toEqual([1000, 2000])
  for (const stop of stops) stop()
  expect(vi.getTimerCount()).toBe(0)
})
