import { expect, test } from 'vitest'
import { filledWidth } from './Stars'

test.each([
  // score, exactly or in halves, and the coloured width of stars that are 18 wide and begin 20 apart
  [0, false, 0],
  [4, false, 80],
  [4.01, false, 89],
  [4.99, false, 89],
  [2.5, true, 49],
  [-1, false, 0],
])('a score of %f (exactly: %s) colours %i pixels of the stars', (score, exact, width) => {
  expect(filledWidth(score, 18, 20, exact)).toBe(width)
})
