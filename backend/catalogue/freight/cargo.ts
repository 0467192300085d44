import { sum } from '../lists.ts'
import { totalPrice, toYuan } from '../prices/money.ts'
import type { Filings } from './filing.ts'
import type { DeclaredItem } from './tax.ts'
import { isFragile, isLarge, volumeOf, volumeWeight, type Weight, weightInSellersBox, weightInSharedBox } from './weights.ts'

export interface Piece extends DeclaredItem {
  /** Of one piece. */
  grams: number
  isLarge?: boolean
  isFragile?: boolean
  /** Whether the shopper has already ordered bubble wrap with the item. */
  isReinforced?: boolean
  /** The most that the item's own cover pays, in yen. */
  covered?: number
  filing?: Filings
}

/** Prices are in yen, weights in grams. */
export interface Cargo {
  pieces: Piece[]
  /** The weight of the parcel on the scale, in its box. */
  grams: number
  /** The price of the items, with all costs in Japan. */
  spent: number
  isMerged?: boolean
  /** Whether one seller sent the items together, so that the parcel can't be split. */
  isBundled?: boolean
  /** Whether the shopper pays for photos of the closed parcel, or gets them free with an insurance. */
  photos?: 'paid' | 'free'
  /** The unpaid freight within Japan. */
  owed?: number
  isMeasured?: boolean
  /** Why the parcel can't leave at present, for example because the warehouse is measuring it. */
  heldBy?: string
  /** The route for which the parcel was packed, and its weight, if it was packed before the freight was paid. */
  packed?: { code: string; grams: number }
}

export const pieceOf = (item: DeclaredItem): Piece => ({
  ...item,
  grams: item.goods.product.grams,
  isLarge: isLarge(item.goods),
  isFragile: isFragile(item.goods),
})

export const goodsPriceOf = ({ pieces }: Pick<Cargo, 'pieces'>) => totalPrice(pieces)
export const purchaseYuan = ({ spent }: Cargo) => toYuan(spent)
export const pieceCount = ({ pieces }: Cargo) => sum(pieces.map(({ count }) => count))
export const hasLargeGoods = ({ pieces }: Cargo) => pieces.some(({ isLarge }) => isLarge)
export const volumeOfCargo = ({ pieces }: Cargo) =>
  sum(pieces.map(({ goods, grams, count, isLarge }) => volumeOf(goods, grams * count, isLarge)))

/** `added` is the weight of the chosen packing, which a packed parcel already includes. */
export const weightOfCargo = (cargo: Cargo, added = 0): Weight => ({
  onScale: cargo.packed?.grams ?? cargo.grams + added,
  byVolume: volumeWeight(volumeOfCargo(cargo)),
})

/** Only merged orders get a box of the warehouse, all others keep the seller's. */
export const boxWeight = ({ isMerged, pieces, grams, packed }: Cargo) =>
  isMerged && !packed ? grams - sum(pieces.map((piece) => piece.grams * piece.count)) : 0

export function cargoOf(pieces: Piece[], isMerged = false): Cargo {
  const grams = sum(pieces.map((piece) => piece.grams * piece.count))
  return { pieces, spent: totalPrice(pieces), isMerged, grams: isMerged ? weightInSharedBox(grams) : weightInSellersBox(grams) }
}
