import type { Goods } from '../goods.ts'
import type { Kind } from '../kinds/index.ts'

export const isLarge = ({ product }: Goods) => product.facts.has('large')

const bulky: Partial<Record<Kind['nameZh'], number>> = { 毛绒玩偶: 15, 行李箱: 10, 吉他弦乐: 10 }

/** In cubic centimetres. */
export const volumeOf = ({ kind }: Goods, grams: number, isLargeGoods = false) =>
  grams * (isLargeGoods ? 7 : (bulky[kind.nameZh] ?? 3))

/** This volume in cubic centimetres counts as a kilogram. */
export const volumePerKilogram = 6000
/** In grams. */
export const volumeWeight = (volume: number) => Math.round((volume * 1000) / volumePerKilogram)

/** In grams. */
export interface Weight {
  onScale: number
  byVolume: number
}

export const chargeableWeight = ({ onScale, byVolume }: Weight) => Math.max(onScale, byVolume)

export const isBulky = ({ onScale, byVolume }: Weight) => byVolume > onScale

export const isFragile = ({ product }: Goods) => product.facts.has('breakable')

export const weightInSellersBox = (grams: number) => grams + Math.ceil((100 + grams / 10) / 10) * 10

export const weightInSharedBox = (grams: number) => grams + 100 + 50 * Math.ceil(grams / 1000)
