import { expect, test } from 'vitest'
import { balanceDeduction } from './pay'

test.each([
  [12800, 12800],
  ['12800', 12800],
  ['12800.00', 12800],
  [null, 0],
])('a balance of %j counts as %i yen', (total_amount, yen) => {
  expect(balanceDeduction({ total_amount }).total_amount).toBe(yen)
})
