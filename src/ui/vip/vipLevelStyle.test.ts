import { expect, test } from 'vitest'
import { vipLevelStyle } from './vipLevelStyle'

test.each([
  [-1, 1],
  [0, 1],
  [3, 1],
  [4, 2],
  [6, 2],
  [7, 3],
  [9, 3],
  [10, 4],
  [11, 4],
])('the membership level %i has the colours of band %i', (level, band) => {
  expect(vipLevelStyle(level).title).toBe(['#783E00', '#45009F', '#1056E2', '#CB3704'][band - 1])
})
