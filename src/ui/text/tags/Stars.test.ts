import { expect, test } from 'vitest'
import { filledWidth } from './Stars'

test.each([
  // score, exactly or in halves, and how far the colour reaches into stars of 18 that begin 20 apart
  [0, false, 0],
  [4, false, 80],
  [4.01, false, 89],
  [4.99, false, 89],
  [2.5, true, 49],
  [-1, false, 0],
])('%f stars (exactly: %s)', (score, exact, width) => {
  expect(filledWidth(score, 18, 20, exact)).toBe(width)
})
