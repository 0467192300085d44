import { parsePhoneNumber } from '../../../src/api/account/phoneNumber.ts'
import { type Market, memoized } from '../../market.ts'

/** The code for every sign-in, since the mock back end sends no text messages. */
export const demoCaptcha = '8888'

/** Phone numbers of the mainland, Hong Kong, Macau and Taiwan, with or without the country code. */
const numbers = ['(1[3-9]\\d{9})', '(?:\\+?852)?([4-9]\\d{7})', '(?:\\+?853)?(6\\d{7})', '(09\\d{8})']

/** Returns the digits as people dial them in the region, without the country code. */
export function readPhone(text: string) {
  const digits = parsePhoneNumber(text).replace(/^(?:\+?886)?0?(?=9\d{8}$)/, '0')
  return numbers.flatMap((number) => digits.match(`^${number}$`)?.[1] ?? [])[0]
}

/** Phone numbers of closed accounts, which can't sign in again. */
export const closedNumbers = memoized((_: Market) => new Set<string>())
