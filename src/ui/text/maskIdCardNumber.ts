/** Hides the middle of an identity card's number, which holds the date of birth. */
export function maskIdCardNumber(number: string) {
  // Removes spaces, which a copied number may have.
  const digits = number.replace(/\s/g, '')
  return digits.length === 18 ? `${digits.slice(0, 4)}${'*'.repeat(10)}${digits.slice(-4)}` : number
}
