import { expect, test } from 'vitest'
import { groupByMonth, latestFirst } from './months'

test('records are grouped by month, in their own order or the latest first', () => {
  const times = ['2024-05-31 23:59:59', '2024-06-01 00:00:00', 'soon', '2023.12.09 08:00', '2024-05-02 10:00:00']
  const months = groupByMonth(times, (time) => time)
  expect(months.map(({ month }) => month)).toEqual(['05', '06', '', '12'])
  expect(latestFirst(months).map(({ year, month, items }) => [year + month, ...items])).toEqual([
    ['202406', times[1]],
    ['202405', times[0], times[4]],
    ['202312', times[3]],
    ['', times[2]],
  ])
})
