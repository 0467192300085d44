import { expect, test } from 'vitest'
import { clock, dayClock, daysOrClock, deadlineClock, hoursClock, oneUnit, twoUnits } from './timeLeft'

const day = 86_400

test.each([
  // the seconds left, then the text in each format
  [2 * day + 3 * 3600 + 0.5, '2天 03:00:00', '2天 03:00:00', '2天', '2天', '2天'],
  [day + 1, '1天 00:00:01', '1天 00:00:01', '1天', '1天', '1天'],
  [day, '1天 00:00:00', '24:00:00', '1天', '1天', '1天'],
  [day - 1, '23:59:59', '23:59:59', '23:59:59', '23时59分', '23小时'],
  [45 * 60 + 7.5, '00:45:07', '00:45:07', '00:45:07', '45分7秒', '45分钟'],
  [9, '00:00:09', '00:00:09', '00:00:09', '00分9秒', '9秒'],
  [0.5, '00:00:00', '00:00:00', '', '', ''],
  [0, '00:00:00', '', '', '', ''],
  [-0.9, '00:00:00', '', '', '', ''],
  [-1, '', '', '', '', ''],
])('with %f seconds left, a countdown shows "%s", "%s", "%s", "%s" or "%s"', (seconds, ...texts) => {
  expect([clock, deadlineClock, daysOrClock, twoUnits, oneUnit].map((format) => format(seconds * 1000))).toEqual(texts)
})

test.each([
  [12 * day + 3, '12天00:00:03', '288:00:03'],
  [day + 2 * 3600, '01天02:00:00', '26:00:00'],
  [1, '00:00:01', '00:00:01'],
  [0.5, '00:00:00', ''],
  [0, '', ''],
])('with %f seconds left for an action, a countdown shows "%s" or "%s"', (seconds, ...texts) => {
  expect([dayClock, hoursClock].map((format) => format(seconds * 1000))).toEqual(texts)
})
