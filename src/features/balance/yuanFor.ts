/** Rounded to the cent like the back end, so that the user pays the amount shown. */
export const yuanFor = (yen: number, rate: number) => (Math.round(yen * rate * 100) / 100).toFixed(2)
