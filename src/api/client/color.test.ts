import { expect, test } from 'vitest'
import { parseHexColor } from './color'

test.each([
  ['#EA4141', '#EA4141'],
  ['80FF0000', '#FF000080'],
  ['#123', undefined],
  ['#1234567', undefined],
  ['zzzzzz', undefined],
  ['red;inset:0', undefined],
  [16777215, undefined],
  [null, undefined],
])('the colour "%s" becomes %s in CSS', (text, color) => {
  expect(parseHexColor(text)).toBe(color)
})
