import { expect, test } from 'vitest'
import { groupDigits, parseWholeNumber } from './amounts'

test.each([
  ['３,2００ 日元', '3200'],
  ['¥7,000.00', '7000'],
  ['￥7，０００．００', '7000'],
  ['6,250日元 约301.25人民币', '6250'],
  ['1,200-3,500', '1200'],
  ['7,0005', '70005'],
  ['时价', ''],
])('the amount in "%s" is read as "%s"', (text, digits) => {
  expect(parseWholeNumber(text)).toBe(digits)
})

test.each([
  [128000, '128,000'],
  ['999', '999'],
  ['1234567.12345', '1,234,567.12345'],
  ['0.12345', '0.12345'],
  ['-5000', '-5,000'],
  ['1,200', '1,200'],
  ['1,200000', '1,200000'],
  ['1200~35000日元', '1,200~35,000日元'],
  ['时价', '时价'],
  [undefined, ''],
])('the amount %s is written as "%s"', (amount, text) => {
  expect(groupDigits(amount)).toBe(text)
})
