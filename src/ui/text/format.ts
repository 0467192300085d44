import { jsonToDoubleOrNone } from '~/api/client/read'

export const isNonZeroNumber = (amount = '') => Boolean(jsonToDoubleOrNone(amount.replaceAll(',', '')))

/** Writes a number with at least one digit after the point: "48.0", "4.65". */
export const decimalText = (number: number) => (Number.isInteger(number) ? number.toFixed(1) : String(number))

const weights: Record<string, number> = {
  thin: 100,
  extralight: 200,
  light: 300,
  normal: 400,
  regular: 400,
  plain: 400,
  medium: 500,
  semibold: 600,
  bold: 700,
  extrabold: 800,
  black: 900,
}

/** Reads a font weight from the back end, such as "semi_bold" or 650. Returns nothing for anything else. */
export function parseFontWeight(value: unknown): number | undefined {
  const named = typeof value === 'string' ? weights[value.toLowerCase().replace(/[_-]/, '')] : undefined
  const number = jsonToDoubleOrNone(value)
  return named ?? (number === undefined ? undefined : Math.min(9, Math.max(1, Math.trunc(number / 100))) * 100)
}
