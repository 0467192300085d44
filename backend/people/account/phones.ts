import { phoneNumberIn } from '../../../src/api/account/phoneNumber.ts'

/** The code that every sign-in takes, since nobody gets a message here. */
export const demoCaptcha = '8888'

/** The forms that people write phone numbers in, for the mainland, Hong Kong, Macau and Taiwan, with or without the country's code. */
const numbers = ['(1[3-9]\\d{9})', '(?:\\+?852)?([4-9]\\d{7})', '(?:\\+?853)?(6\\d{7})', '(?:\\+?886)?0?(9\\d{8})']

/** The digits of a phone number, or nothing for a text that is none. */
export function readPhone(text: string) {
  return numbers.flatMap((number) => phoneNumberIn(text).match(`^${number}$`)?.[1] ?? [])[0]
}
