/** Groups the digits of an amount: 128000 becomes 128,000. Words in the text stay as they are. */
export const groupDigits = (amount: string | number | undefined) =>
  String(amount ?? '').replace(/(?<![\d.,])\d{4,}/g, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','))

/** Writes an amount of yen: 128,000日元. */
export const yenText = (amount: string | number | undefined) => `${groupDigits(amount)}日元`

/** Writes an estimate in yuan: 约6,170人民币. */
export const yuanText = (amount: string | number) => `约${groupDigits(amount)}人民币`

/** The digits of what the user types, without anything else. Chinese keyboards also write wide digits, which become normal ones. */
export const digitsIn = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** Reads an amount as the back end writes it, such as "12,800". Answers 0 if the text is no number. */
export const parseAmount = (text = '') => Number(text.replaceAll(',', '')) || 0
