import { sum } from '../lists.ts'

/** Yuan for one yen. Every price of the marketplace is turned with it. */
export const exchangeRate = 0.0482

/** What so many yen are in yuan, to the cent: for whatever is paid. */
export const toYuan = (yen: number) => Math.round(yen * exchangeRate * 100) / 100

/** What some things cost together, each in so many pieces. */
export const totalPrice = (things: readonly { price: number; count: number }[]) =>
  sum(things.map(({ price, count }) => price * count))

/** "12,800", as replies carry prices. Nothing for no price. */
export const yenText = (yen: number | undefined) => yen?.toLocaleString('en')

/** Writes a price for texts that the app shows unchanged: "12,800日元". */
export const inYen = (yen: number) => `${yenText(yen)}日元`

/** Writes about how many yuan a price is: "617". Only an amount below one yuan has cents. */
export function yuanText(yen: number | undefined) {
  if (yen === undefined) return undefined
  const yuan = toYuan(yen)
  return yuan < 1 ? String(yuan) : Math.round(yuan).toLocaleString('en')
}
