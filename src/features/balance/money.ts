/**
 * The price of an amount of yen in yuan. It is rounded to the cent as the back end does, so that nobody pays another sum than was shown.
 */
export const yuanFor = (yen: number, rate: number) => (Math.round(yen * rate * 100) / 100).toFixed(2)
