import { chanceOf } from '../chance.ts'
import { sampleBehind } from '../detail/samples/index.ts'
import type { Goods } from '../goods.ts'

/** Grams of one piece: the least and the most, for a kind or a whole department. */
const ranges: [from: number, to: number, names: string][] = [
  [80, 200, '腕表首饰'],
  [50, 350, '动漫周边 黑胶唱片CD'],
  [80, 400, '美妆个护 文具'],
  [100, 700, '卡牌桌游 游戏 杂志文库'],
  [200, 700, '服饰 渔具 球类球拍 音响耳机'],
  [200, 1200, '手办模型 玩偶玩具 茶点零食'],
  [400, 1100, '箱包'],
  [500, 1400, '相机摄影 鞋靴 画集写真集'],
  [800, 1500, '外套'],
  [300, 1800, '厨房器皿 古董工艺'],
  [2500, 5000, '漫画全套'],
  [3000, 4500, '行李箱'],
]
const rangeOf = new Map(ranges.flatMap(([from, to, names]) => names.split(' ').map((name) => [name, { from, to }])))

const largeWeight = 22_000

export const isLarge = (goods: Goods) => sampleBehind(goods)?.name === '大件商品'

/** Grams of one piece. All listings, colours and sizes of an item weigh the same. */
export function weightOf(goods: Goods) {
  const { item, kind } = goods
  if (isLarge(goods)) return largeWeight
  const range = rangeOf.get(kind.nameZh) ?? rangeOf.get(kind.department.nameZh)
  // Kinds without a range of weights are tools and machines of any size: the dearer, the heavier.
  if (!range) return Math.min(4000, Math.max(300, item.price / 10))
  return chanceOf(`weight of ${item.name}`).whole(range.from / 10, range.to / 10) * 10
}

const bulky: Record<string, number> = { 毛绒玩偶: 15, 行李箱: 10, 吉他弦乐: 10 }

/** The volume in cubic centimetres of a goods that weighs this much. */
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

const breakable = ['茶壶茶具', '酒器酒杯', '餐具便当盒', '陶瓷花瓶']
export const isFragile = ({ kind }: Goods) => breakable.includes(kind.nameZh)

/** What the scale shows when goods arrive: so many grams, and the box that the seller has sent them in. */
export const inSellersBox = (grams: number) => grams + Math.ceil((100 + grams / 10) / 10) * 10

/** Goods that go home together leave the sellers' boxes, and get one from the warehouse. */
export const inSharedBox = (grams: number) => grams + 100 + 50 * Math.ceil(grams / 1000)
