/** Hides the day of birth in the number of an identity card, and what stands beside it. */
export const maskIdCardNumber = (number: string) =>
  number.length === 18 ? `${number.slice(0, 4)}${'*'.repeat(10)}${number.slice(-4)}` : number
