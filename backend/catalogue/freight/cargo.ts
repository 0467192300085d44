import { sum } from '../lists.ts'
import { toYuan } from '../prices/money.ts'
import type { Filings } from './filing.ts'
import type { Declared } from './tax.ts'
import { inSellersBox, inSharedBox, isFragile, isLarge, volumeOf, volumeWeight, type Weight, weightOf } from './weights.ts'

export interface Piece extends Declared {
  /** Of one, in grams. */
  grams: number
  isLarge?: boolean
  isFragile?: boolean
  /** Was bought with a stronger packing already. */
  isReinforced?: boolean
  filing?: Filings
}

/** What goes home together: an order, or several as if they were merged. Prices are in yen, weights in grams. */
export interface Cargo {
  pieces: Piece[]
  /** As it lies on the scale, in its box. */
  grams: number
  /** What the goods have cost with all that came on top in Japan. */
  spent: number
  isMerged?: boolean
  /** Photos of the closed parcel are ordered, or come free with a guarantee. */
  photos?: 'paid' | 'free'
  /** What is still to be paid for the way through Japan. */
  owed?: number
  isMeasured?: boolean
  /** Why nothing can be done with it for now. */
  heldBy?: string
  /** The port or line for which the parcel was packed, and its weight, where it is packed before its way home is paid. */
  packed?: { code: string; grams: number }
}

/** What is known of goods by themselves. */
export const pieceOf = (declared: Declared): Piece => ({
  ...declared,
  grams: weightOf(declared.goods),
  isLarge: isLarge(declared.goods),
  isFragile: isFragile(declared.goods),
})

export const goodsPriceOf = ({ pieces }: Cargo) => sum(pieces.map(({ price, count }) => price * count))
export const spentYuan = ({ spent }: Cargo) => toYuan(spent)
export const pieceCount = ({ pieces }: Cargo) => sum(pieces.map(({ count }) => count))
export const hasLarge = ({ pieces }: Cargo) => pieces.some(({ isLarge }) => isLarge)
export const volumeOfCargo = ({ pieces }: Cargo) =>
  sum(pieces.map(({ goods, grams, count, isLarge }) => volumeOf(goods, grams * count, isLarge)))

/** What a parcel weighs with all that is in it. `added` is what its shopper has it packed with. Once it is packed, nothing comes on top. */
export const weightOfCargo = (cargo: Cargo, added = 0): Weight => ({
  onScale: cargo.packed?.grams ?? cargo.grams + added,
  byVolume: volumeWeight(volumeOfCargo(cargo)),
})

/** How much of the weight is the warehouse's box. Only merged orders have one: they leave their shops' boxes behind. */
export const boxWeight = ({ isMerged, pieces, grams, packed }: Cargo) =>
  isMerged && !packed ? grams - sum(pieces.map((piece) => piece.grams * piece.count)) : 0

/** Goods as they would lie in the warehouse: alone, or together with others. */
export function cargoOf(pieces: Piece[], isMerged = false): Cargo {
  const grams = sum(pieces.map((piece) => piece.grams * piece.count))
  const spent = sum(pieces.map(({ price, count }) => price * count))
  return { pieces, spent, isMerged, grams: isMerged ? inSharedBox(grams) : inSellersBox(grams) }
}
