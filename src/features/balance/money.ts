/** What so many yen cost in yuan: rounded to the cent as the back end rounds, so that nobody pays another sum than was shown. */
export const yuanFor = (yen: number, rate: number) => (Math.round(yen * rate * 100) / 100).toFixed(2)

/** With at least one figure after the point: "48.0", "24.5". */
export const decimalText = (number: number) => (Number.isInteger(number) ? number.toFixed(1) : String(number))
