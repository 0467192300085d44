/** Hides the day of birth in the number of an identity card, and what stands beside it. */
export function maskIdCardNumber(number: string) {
  // A copied number may have spaces.
  const digits = number.replace(/\s/g, '')
  return digits.length === 18 ? `${digits.slice(0, 4)}${'*'.repeat(10)}${digits.slice(-4)}` : number
}
