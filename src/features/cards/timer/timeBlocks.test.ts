import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import timer from '../kinds/timer'
import { timeBlocks } from './timeBlocks'

const second = 1000
const hour = 3600 * second
const start = Date.parse('2026-01-01T00:00:00Z')
beforeEach(() => void vi.useFakeTimers({ now: start }))
afterEach(() => void vi.useRealTimers())

const textOf = (end: number | undefined, options: Partial<Parameters<typeof timeBlocks>[1]> = {}) => {
  const blocks = timeBlocks(end, { hasDays: false, staysAtEnd: false, ...options })
  return blocks && [blocks.days, ...blocks.clock].join(' ').trim()
}

test('a countdown shows days apart, or as hours above 24', () => {
  const end = start + 26 * hour + 184 * second
  expect(textOf(end, { hasDays: true })).toBe('01 02 03 04')
  expect(textOf(end)).toBe('26 03 04')
  expect(textOf(start + 100 * hour)).toBe('100 00 00')
})

test.each([
  [false, ['00 00 02', '00 00 01', undefined]],
  [true, ['00 00 02', '00 00 01', '00 00 00']],
])('a finished countdown stops its timer (zeros stay: %s)', (staysAtEnd, texts) => {
  const shownTexts: unknown[] = []
  const stop = autorun(() => shownTexts.push(textOf(start + 2 * second, { staysAtEnd })))
  vi.advanceTimersByTime(10 * second)
  expect(shownTexts).toEqual(texts)
  expect(vi.getTimerCount()).toBe(0)
  expect(textOf(start - hour, { staysAtEnd })).toBe(texts[2])
  stop()
})

test.each([
  [950, 900],
  [1000, 500],
  [50, 500],
])('a font weight of %s is read as %s', (font_weight, weight) => {
  expect(timer.conf({ font_weight })).toMatchObject({ font_weight: weight })
})
