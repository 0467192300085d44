/** Converts the back end's "#RRGGBB" or "#AARRGGBB" to a CSS colour. Returns undefined for any other text. */
export function parseHexColor(text: unknown): string | undefined {
  const digits = typeof text === 'string' ? text.replaceAll('#', '') : ''
  if (!/^([\da-f]{2})?[\da-f]{6}$/i.test(digits)) return undefined
  return digits.length === 6 ? `#${digits}` : `#${digits.slice(2)}${digits.slice(0, 2)}`
}
