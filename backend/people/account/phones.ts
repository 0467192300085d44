import { parsePhoneNumber } from '../../../src/api/account/phoneNumber.ts'
import { type Market, memoized } from '../../market.ts'

/** The code for every sign-in, since the mock back end sends no text messages. */
export const demoCaptcha = '8888'

/** Returns the digits of a mobile phone in the mainland, without the country code. */
export const readPhone = (text: string) => parsePhoneNumber(text).match(/^1[3-9]\d{9}$/)?.[0]

/** Phone numbers of closed accounts, which can't sign in again. */
export const closedNumbers = memoized((_: Market) => new Set<string>())
