/** Writes the digits of an amount in groups: 128000 as 128,000. Words and ranges keep the rest of what they say. */
export const grouped = (amount: string | number | undefined) =>
  String(amount ?? '').replace(/(?<![\d.,])\d{4,}/g, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','))

/** 128,000日元 */
export const yenText = (amount: string | number | undefined) => `${grouped(amount)}日元`

/** 约6,170人民币 */
export const yuanText = (amount: string | number) => `约${grouped(amount)}人民币`

/** Only the digits of what somebody types. Chinese keyboards also write wide ones. */
export const digitsIn = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** An amount as the back end writes it, such as "12,800", as a number. 0 for what is none. */
export const amountOf = (text = '') => Number(text.replaceAll(',', '')) || 0
