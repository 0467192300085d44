import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { now, setClock, tickingNow, timeSince } from './clock'

beforeEach(() => vi.useFakeTimers({ now: 500 }))
afterEach(() => vi.useRealTimers())

test('all readers update together at full seconds, and without readers no timer runs', () => {
  const seen: number[][] = [[], []]
  const stops = seen.map((times) => autorun(() => times.push(tickingNow())))
  vi.advanceTimersByTime(2000)
  expect(seen[0]).toEqual(seen[1])
  expect(seen[0]?.slice(-2)).toEqual([1000, 2000])
  for (const stop of stops) stop()
  expect(vi.getTimerCount()).toBe(0)
})

const second = 1000

test.each([
  ['agrees with it', 0, 0],
  ['is fast', 300 * second, 0],
  ['is slow', -300 * second, 0],
])('a phone clock that %s still gives the time of the back end', (_, ahead) => {
  const right = 1_800_000_000_400
  vi.setSystemTime(right + ahead)
  // The response's `Date` was written up to 700 ms ago.
  setClock(right - (right % second), 700)
  expect(Math.abs(now() - right)).toBeLessThan(ahead ? 2 * second : 1)
  vi.setSystemTime(right)
  setClock(right - (right % second), 0)
})

test('a stored moment in the future counts as infinitely long ago', () => {
  expect([timeSince(200, 500), timeSince(501, 500), timeSince(undefined, 500)]).toEqual([300, Infinity, Infinity])
})
