import { sum } from '../lists.ts'
import { totalPrice, toYuan } from '../prices/money.ts'
import type { Filings } from './filing.ts'
import type { Declared } from './tax.ts'
import { inSellersBox, inSharedBox, isFragile, isLarge, volumeOf, volumeWeight, type Weight, weightOf } from './weights.ts'

export interface Piece extends Declared {
  /** The weight of one piece, in grams. */
  grams: number
  isLarge?: boolean
  isFragile?: boolean
  /** Whether the shopper has already had the goods packed in bubble wrap when they ordered them. */
  isReinforced?: boolean
  /** Up to how many yen the cover pays that the user has bought for the item itself. */
  covered?: number
  filing?: Filings
}

/** What goes home together: an order, or several as if they were merged. Prices are in yen, weights in grams. */
export interface Cargo {
  pieces: Piece[]
  /** The weight of the parcel on the scale, in its box. */
  grams: number
  /** What the goods have cost with all that came on top in Japan. */
  spent: number
  isMerged?: boolean
  /** Whether the goods came together from one seller, so that the parcel can't be split. */
  isBundled?: boolean
  /** Whether the closed parcel is photographed, and whether the shopper pays for that or gets it free with their insurance. */
  photos?: 'paid' | 'free'
  /** What the shopper still owes for the freight within Japan. */
  owed?: number
  isMeasured?: boolean
  /** Why the parcel can't leave at present, for example because the warehouse is measuring it. */
  heldBy?: string
  /** The port or line for which the parcel was packed, and its weight, where it is packed before its way home is paid. */
  packed?: { code: string; grams: number }
}

/** The weight of one piece of an item, and whether it is large or fragile. */
export const pieceOf = (declared: Declared): Piece => ({
  ...declared,
  grams: weightOf(declared.goods),
  isLarge: isLarge(declared.goods),
  isFragile: isFragile(declared.goods),
})

export const goodsPriceOf = ({ pieces }: Pick<Cargo, 'pieces'>) => totalPrice(pieces)
export const spentYuan = ({ spent }: Cargo) => toYuan(spent)
export const pieceCount = ({ pieces }: Cargo) => sum(pieces.map(({ count }) => count))
export const hasLarge = ({ pieces }: Cargo) => pieces.some(({ isLarge }) => isLarge)
export const volumeOfCargo = ({ pieces }: Cargo) =>
  sum(pieces.map(({ goods, grams, count, isLarge }) => volumeOf(goods, grams * count, isLarge)))

/**
 * The weight of a parcel. `added` is the weight of the packing that the shopper has chosen. A parcel that is
 * packed already has its final weight.
 */
export const weightOfCargo = (cargo: Cargo, added = 0): Weight => ({
  onScale: cargo.packed?.grams ?? cargo.grams + added,
  byVolume: volumeWeight(volumeOfCargo(cargo)),
})

/** How much the warehouse's own box weighs. Only merged orders get one; all others keep the seller's box. */
export const boxWeight = ({ isMerged, pieces, grams, packed }: Cargo) =>
  isMerged && !packed ? grams - sum(pieces.map((piece) => piece.grams * piece.count)) : 0

/** The parcel that these goods would make in the warehouse: alone, or together with others. */
export function cargoOf(pieces: Piece[], isMerged = false): Cargo {
  const grams = sum(pieces.map((piece) => piece.grams * piece.count))
  return { pieces, spent: totalPrice(pieces), isMerged, grams: isMerged ? inSharedBox(grams) : inSellersBox(grams) }
}
