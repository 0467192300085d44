import { expect, test, vi } from 'vitest'
import { parseTime, timeText } from './chinaTime'

const cases: [time: string | number | undefined, moment: string | undefined][] = [
  [1_700_000_000, '2023-11-15 06:13:20'],
  ['1700000000.5', '2023-11-15 06:13:20'],
  ['2023-11-14T22:13:20Z', '2023-11-15 06:13:20'],
  ['2023-11-14T22:13:20.000+09:00', '2023-11-14 21:13:20'],
  ['2023-11-14 22:13:20', '2023-11-14 22:13:20'],
  ['2023-11-14T22:13', '2023-11-14 22:13:00'],
  ['2023-11-14', '2023-11-14 00:00:00'],
  [0, undefined],
  ['', undefined],
  [undefined, undefined],
  ['明天', undefined],
  ['11-14 22:13', undefined],
  ['0000-00-00 00:00:00', undefined],
  [9_400_000_000_000, undefined],
]

test.each(['Asia/Shanghai', 'Asia/Tokyo', 'America/New_York'])('a phone in %s reads and writes times in China', (zone) => {
  vi.stubEnv('TZ', zone)
  const written = (moment?: number) => moment && timeText(moment)
  expect(cases.map(([time]) => [time, written(parseTime(time))])).toEqual(cases)
  expect(timeText(8.64e15)).toBe('')
  expect(parseTime('2023-11-15 06:13:20')).toBe(1_700_000_000_000)
})
