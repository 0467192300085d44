import { sum } from '../lists.ts'

/** Yuan for one yen. */
export const exchangeRate = 0.0482

/** For amounts that are charged. */
export const toYuan = (yen: number) => Math.round(yen * exchangeRate * 100) / 100

export const totalPrice = (things: readonly { price: number; count: number }[]) =>
  sum(things.map(({ price, count }) => price * count))

/** Formats a price for responses: "12,800". */
export const yenDigits = (yen: number | undefined) => yen?.toLocaleString('en')

export const refundTime = '3个工作日内到账'

/** For texts that the app shows unchanged: "12,800日元". */
export const inYen = (yen: number) => `${yenDigits(yen)}日元`

/** Formats a price in yuan for display: "617". Only amounts below one yuan have cents. */
export function yuanDigits(yen: number | undefined) {
  if (yen === undefined) return undefined
  const yuan = toYuan(yen)
  return yuan < 1 ? String(yuan) : Math.round(yuan).toLocaleString('en')
}
