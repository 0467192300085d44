import { expect, test } from 'vitest'
import { parseFontWeight } from './format'

test.each([
  ['SemiBold', 600],
  ['extra_light', 200],
  ['extra-bold', 800],
  ['650', 600],
  [50, 100],
  [1200, 900],
  ['fat', undefined],
  [Number.NaN, undefined],
  [null, undefined],
])('the weight %s', (value, weight) => {
  expect(parseFontWeight(value)).toBe(weight)
})
