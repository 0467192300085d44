/** The middle contains the date of birth. */
export function maskIdCardNumber(number: string) {
  // A copied number may contain spaces.
  const digits = number.replace(/\s/g, '')
  return digits.length === 18 ? `${digits.slice(0, 4)}${'*'.repeat(10)}${digits.slice(-4)}` : number
}
