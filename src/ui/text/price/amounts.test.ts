import { expect, test } from 'vitest'
import { digitsIn, groupDigits } from './amounts'

test('digits count however they are typed', () => {
  expect(digitsIn('３,2００ 日元')).toBe('3200')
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
])('%s is written as %s', (amount, text) => {
  expect(groupDigits(amount)).toBe(text)
})
