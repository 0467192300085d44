import { expect, test } from 'vitest'
import { isNonZeroNumber, parseFontWeight } from './format'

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
])('the font weight %s is read as %s', (value, weight) => {
  expect(parseFontWeight(value)).toBe(weight)
})

test.each([
  ['1,061', true],
  ['0.0', false],
  ['', false],
  [undefined, false],
])('"%s" is a number other than 0: %s', (text, expected) => {
  expect(isNonZeroNumber(text)).toBe(expected)
})
