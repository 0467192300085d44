import { expect, test } from 'vitest'
import { parseTime, timeText } from '~/api/client/chinaTime'
import { namedDays, priceCurve, priceRange } from './priceCurve'
import { relativeTime } from './relativeTime'

test.each([
  [3000, 3000, 1000, 5000],
  [100, 100, 80, 120],
  [12_000, 12_000, -10_000, 30_000],
  [10_500, 10_500, 8000, 12_000],
  [0, 0, -2, 2],
  [2975, 3150, 2970, 3150],
  [1000, 61_000, 0, 70_000],
])('prices from %i to %i get an axis from %i to %i', (lowest, highest, low, high) => {
  expect(priceRange(lowest, highest)).toEqual([low, high])
})

const trade = (date: string, price: number) => ({ completed_at: (parseTime(date) ?? 0) / 1000, price, size: '', quantity: 1 })
const dates = (days: number[]) => days.map((start) => timeText(start * 1000).slice(5, 13))

test('the curve has the lowest price of each day, the oldest first', () => {
  const trades = [trade('2026-03-05 21:00', 3000), trade('2026-03-01 08:00', 5000), trade('2026-03-05 09:00', 2800)]
  const { days, prices } = priceCurve(trades)
  expect([dates(days), prices]).toEqual([
    ['03-01 00', '03-05 00'],
    [5000, 2800],
  ])
  expect(dates(namedDays(days))).toEqual(['03-01 00', '03-03 00', '03-05 00'])
  expect(dates(namedDays(days.slice(0, 1)))).toEqual(['02-28 00', '03-01 00', '03-02 00'])
})

test.each([
  [5, '5个小时前'],
  [40, '40个小时前'],
  [49, '2天前'],
  [30 * 24, '30天前'],
  [31 * 24, '1个月前'],
  [91 * 24, '3个月前'],
  [181 * 24, '半年前'],
])('a sale %i hours ago was %s', (hours, text) => {
  expect(relativeTime(Math.floor(Date.now() / 1000) - hours * 3600)).toBe(text)
})
