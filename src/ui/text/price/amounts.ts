/** Groups the digits of an amount: 128000 becomes 128,000. Words in the text stay as they are. */
export const groupDigits = (amount: string | number | undefined) =>
  String(amount ?? '').replace(/(?<![\d.,])\d{4,}/g, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','))

/** Writes an amount of yen: 128,000日元. */
export const yenText = (amount: string | number | undefined) => `${groupDigits(amount)}日元`

/** Writes an estimate in yuan: 约6,170人民币. */
export const yuanText = (amount: string | number) => `约${groupDigits(amount)}人民币`

/**
 * The digits of the first whole number in a text that the user types or pastes: "7000" for "¥7,000.00 + 送料185円". Wide digits from Chinese
 * keyboards become normal ones.
 */
export const wholeNumberIn = (text: string) =>
  text
    .normalize('NFKC')
    .match(/\d[\d,\s]*/)?.[0]
    .replace(/\D/g, '') ?? ''

/** Reads an amount as the back end writes it, such as "12,800". Returns 0 if the text is no number. */
export const parseAmount = (text = '') => Number(text.replaceAll(',', '')) || 0
