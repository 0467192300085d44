import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dayText, fullTime } from './dates'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2025-12-30T10:00+08:00') }))
afterEach(() => void vi.useRealTimers())

test.each([
  ['2025-12-30 08:12:45', '今天 08:12', '今天'],
  [Date.parse('2025-12-28T23:59+08:00') / 1000, '12-28 23:59', '12-28'],
  ['2024-12-30', '2024-12-30 00:00', '2024-12-30'],
  ['', '', ''],
  ['昨天 08:12', '昨天 08:12', '昨天'],
  ['12-28 08:12', '12-28 08:12', '12-28'],
  ['0', '', ''],
  ['0000-00-00 00:00:00', '', ''],
])('the time "%s" is written as "%s", its day as "%s"', (time, ...texts) => {
  expect([fullTime, dayText].map((write) => write(time))).toEqual(texts)
})
