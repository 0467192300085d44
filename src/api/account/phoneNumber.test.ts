import { expect, test } from 'vitest'
import { parsePhoneNumber } from './phoneNumber'

test.each([
  ['+86 138-1234 5670', '13812345670'],
  ['\u202d+86 138 1234 5670\u202c', '13812345670'],
  ['（0086）138–1234–5670', '13812345670'],
  ['8613812345670', '13812345670'],
  ['86123456789', '86123456789'],
  ['+852 9123 4567', '+85291234567'],
  ['138****5670', '138****5670'],
  ['  ', ''],
])('the phone number "%s" is sent as "%s"', (text, number) => {
  expect(parsePhoneNumber(text)).toBe(number)
})
