import { sampleBehind } from '../detail/samples/index.ts'
import type { Goods } from '../goods.ts'

const largeWeight = 22_000

export const isLarge = (goods: Goods) => sampleBehind(goods)?.name === '大件商品'

/** Grams of one piece. All listings, colours and sizes of an item weigh the same. */
export const weightOf = (goods: Goods) => (isLarge(goods) ? largeWeight : goods.product.grams)

const bulky: Record<string, number> = { 毛绒玩偶: 15, 行李箱: 10, 吉他弦乐: 10 }

/** The volume in cubic centimetres of an item that weighs this much. */
export const volumeOf = ({ kind }: Goods, grams: number, isLargeGoods = false) =>
  grams * (isLargeGoods ? 7 : (bulky[kind.nameZh] ?? 3))

/** How many cubic centimetres count as a kilogram. */
export const volumePerKilogram = 6000
/** The weight in grams that a volume counts as. */
export const volumeWeight = (volume: number) => Math.round((volume * 1000) / volumePerKilogram)

/** The two weights of a parcel, in grams: on the scale, and by its volume. */
export interface Weight {
  onScale: number
  byVolume: number
}

/** What the way home is paid for: the scale or the room, whichever is more. */
export const countedWeight = ({ onScale, byVolume }: Weight) => Math.max(onScale, byVolume)

export const isBulky = ({ onScale, byVolume }: Weight) => byVolume > onScale

export const isFragile = ({ product }: Goods) => product.facts.has('breakable')

/** What the scale shows when goods arrive: so many grams, and the box that the seller has sent them in. */
export const inSellersBox = (grams: number) => grams + Math.ceil((100 + grams / 10) / 10) * 10

/** Goods that go home together leave the sellers' boxes, and get one from the warehouse. */
export const inSharedBox = (grams: number) => grams + 100 + 50 * Math.ceil(grams / 1000)
