/** Groups the digits of an amount: 128000 becomes 128,000. Other texts stay as they are. */
export const groupDigits = (amount: string | number | undefined) =>
  String(amount ?? '').replace(/(?<![\d.,])\d{4,}/g, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','))

export const yenText = (amount: string | number | undefined) => `${groupDigits(amount)}日元`

export const yuanText = (amount: string | number | undefined) => `${groupDigits(amount)}元`

export const yuanEstimateText = (amount: string | number) => `约${groupDigits(amount)}人民币`

/**
 * Returns the digits of the first whole number in the user's input: "7000" for "¥7,000.00 + 送料185円". Wide digits from Chinese
 * keyboards become normal ones.
 */
export const parseWholeNumber = (text: string) =>
  text
    .normalize('NFKC')
    .match(/\d[\d,\s]*/)?.[0]
    .replace(/\D/g, '') ?? ''

export const parseAmount = (text = '') => Number(text.replaceAll(',', '')) || 0
