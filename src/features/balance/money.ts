/** What so many yen cost in yuan: rounded to the cent as the back end rounds, so that nobody pays another sum than was shown. */
export const yuanFor = (yen: number, rate: number) => (Math.round(yen * rate * 100) / 100).toFixed(2)
