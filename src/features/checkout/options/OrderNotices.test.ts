import { beforeEach, expect, test } from 'vitest'
import { preferences } from '~/device/preferences'
import { OrderNotices } from './OrderNotices'

beforeEach(() => preferences.clear())

test.each([
  [0, { once: false, later: false }],
  [1, { once: true, later: true }],
  [2, { once: true, later: false }],
])('at level %i, the notices can be ticked by default: %j', (level, { once, later }) => {
  const notices = new OrderNotices()
  notices.allowDefault(level)
  notices.setTickedByDefault(true)
  expect(notices.areRead).toBe(once)
  notices.allowDefault(level)
  expect(notices.areRead).toBe(later)
})
