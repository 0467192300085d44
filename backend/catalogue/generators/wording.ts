import type { Colour } from '../../pictures/colours.ts'

/** A text as Japanese sellers write it, and in Chinese. */
export type Wording = readonly [ja: string, zh: string]

export interface Condition {
  name: string
  nameZh: string
  /** By how much the condition of a goods changes its price. */
  worth: number
}

const condition = (name: string, nameZh: string, worth: number): Condition => ({ name, nameZh, worth })
export const asNew = condition('新品、未使用', '全新未使用', 1)
export const usedConditions = [
  condition('未使用に近い', '近乎全新', 0.86),
  condition('目立った傷や汚れなし', '无明显伤痕污渍', 0.74),
  condition('目立った傷や汚れなし', '无明显伤痕污渍', 0.7),
  condition('やや傷や汚れあり', '略有伤痕污渍', 0.55),
  condition('傷や汚れあり', '有伤痕污渍', 0.4),
]

export type ColourName = readonly [Colour, ...Wording]
export const colourNames: ColourName[] = [
  ['black', 'ブラック', '黑色'],
  ['white', 'ホワイト', '白色'],
  ['navy', 'ネイビー', '藏青'],
  ['beige', 'ベージュ', '米色'],
  ['brown', 'ブラウン', '棕色'],
  ['red', 'レッド', '红色'],
  ['green', 'グリーン', '绿色'],
  ['grey', 'グレー', '灰色'],
  ['pink', 'ピンク', '粉色'],
  ['blue', 'ブルー', '蓝色'],
]

/** Words that sellers put before and after the names of their goods. Private sellers praise, shops promise. */
export const privateMarks: Wording[] = [
  ['【美品】', '【成色好】'],
  ['匿名配送 ', '匿名配送 '],
  ['【値下げ中】', '【降价中】'],
  ['希少 ', '少见 '],
  ['即購入OK ', '可直接拍 '],
  ['◆送料込み◆ ', '◆含日本运费◆ '],
]
export const privateKeywords: Wording[] = [
  ['自宅保管', '自家收藏'],
  ['即日発送', '当天发货'],
  ['一点もの', '仅此一件'],
  ['まとめ割あり', '多件可优惠'],
  ['丁寧梱包', '仔细包装'],
]
export const shopMarks: Wording[] = [
  ['【正規品】', '【正品】'],
  ['【送料無料】', '【免日本运费】'],
  ['【公式】', '【官方】'],
  ['【ポイント10倍】', '【10倍积分】'],
  ['【新作】', '【新品】'],
  ['【あす楽】', '【次日发货】'],
]
export const shopKeywords: Wording[] = [
  ['ギフト対応', '可礼品包装'],
  ['国内正規', '日本行货'],
  ['ランキング入賞', '人气榜上榜'],
  ['数量限定', '限量'],
  ['送料無料', '免日本运费'],
]

/** What sellers say only of goods in good condition, by its Japanese words: the least that the condition is worth. */
const minWorth: Record<string, number> = { '【美品】': 0.7, 未開封: 1, タグ付き: 0.86 }

/** Whether a seller can say this of goods in this condition, which may be reduced or in an auction. */
export const isTrue = ([words]: Wording, { worth }: Condition, isReduced: boolean, isAuction: boolean) =>
  worth >= (minWorth[words] ?? 0) && (isReduced || words !== '【値下げ中】') && !(isAuction && words === '即購入OK ')
