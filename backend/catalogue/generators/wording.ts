import type { Colour } from '../../pictures/colours.ts'
import type { Goods } from '../goods.ts'

export type Wording = readonly [ja: string, zh: string]

export interface Condition {
  name: string
  nameZh: string
  /** The price in this condition, as a part of the price when new. */
  worth: number
}

const condition = (name: string, nameZh: string, worth: number): Condition => ({ name, nameZh, worth })
export const asNew = condition('新品、未使用', '全新未使用', 1)
const likeNew = condition('未使用に近い', '近乎全新', 0.86)
export const unmarked = condition('目立った傷や汚れなし', '无明显伤痕污渍', 0.7)
export const usedConditions = [likeNew, unmarked]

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

/** An item whose seller has yet to describe it. */
export type Offer = Omit<Goods, 'name' | 'nameZh'>
/** A claim by sellers, and the condition under which it is true. None: always. */
export type Sentence = readonly [...Wording, isTrue?: (offer: Offer) => unknown]

export const sentencesFor = (sentences: Sentence[], offer: Offer) => sentences.filter(([, , isTrue]) => !isTrue || isTrue(offer))

export const isPrivate = ({ seller }: Pick<Offer, 'seller'>) => !seller.isBusiness
export const isUsed = ({ isNew }: Pick<Offer, 'isNew'>) => !isNew
/** Such as a limited edition, a lottery or this year's tour. */
const isShortLived = ({ product }: Offer) => /限|抽签|福袋|首日|20\d\d/.test(product.nameZh)

/** Words that sellers put before and after the names of their goods. */
export const marks: Sentence[] = [
  ['【美品】', '【成色好】', isUsed],
  ['【値下げ中】', '【降价中】', ({ priceBefore }) => priceBefore],
  ['希少 ', '少见 ', ({ product }) => product.facts.has('old')],
  ['◆送料込み◆ ', '◆含日本运费◆ ', isPrivate],
  ['【正規品】', '【正品】', ({ product, isNew }) => isNew && product.facts.has('verifiable')],
]
export const keywords: Sentence[] = [
  ['自宅保管', '家中保管', (offer) => isPrivate(offer) && isUsed(offer)],
  ['丁寧梱包', '仔细包装', isPrivate],
  ['禁煙環境', '无烟环境', isPrivate],
  ['動作確認済み', '已确认功能正常', (offer) => offer.product.facts.has('powered') && isUsed(offer)],
  ['電池交換済み', '已换新电池', (offer) => offer.product.facts.has('quartz') && isUsed(offer)],
  ['着用少なめ', '穿着次数少', (offer) => offer.size && isUsed(offer)],
  ['国内正規', '日本行货', ({ isNew, product }) => isNew && product.facts.has('powered')],
  ['人気商品', '人气商品', ({ sales }) => sales > 1000],
  ['残りわずか', '数量不多', ({ stock }) => stock > 1 && stock < 10],
  ['送料無料', '免日本运费', ({ seller }) => seller.isBusiness],
]

export const reasonsToSell: Sentence[] = [
  ['お部屋の片付けのため、お譲りします。', '整理房间，转给需要的人。', (offer) => isPrivate(offer) && isUsed(offer)],
  [
    'コレクション整理のため出品します。',
    '整理收藏，忍痛出掉。',
    (offer) => isPrivate(offer) && isUsed(offer) && offer.product.facts.has('verifiable'),
  ],
  ['サイズが合わなくなったため、お譲りします。', '尺码不合适了，转给有缘人。', (offer) => isPrivate(offer) && offer.size],
  [
    'いただきものですが、似た物を持っているため出品します。',
    '别人送的，家里已经有类似的了。',
    (offer) => isPrivate(offer) && offer.isNew,
  ],
  ['買い取った後、当店で状態を確認しました。', '回收后由本店检查过成色。', (offer) => !isPrivate(offer) && isUsed(offer)],
  ['正規に仕入れた新品です。', '正规渠道进货的全新商品。', (offer) => !isPrivate(offer) && offer.isNew],
  ['当店で長く愛されている定番です。', '本店长年热卖的常青款。', (offer) => offer.sales > 1000 && !isShortLived(offer)],
]
export const closings: Sentence[] = [
  ['防水対策をして、緩衝材で丁寧に包んで発送します。', '发货时会做好防水，并用缓冲材料仔细包装。'],
  ['お写真をよくご確認のうえ、気になる点はご質問ください。', '请看清照片，有疑问请先提问。', isPrivate],
  ['モニターにより色味が実物と異なる場合がございます。', '因显示器不同，颜色可能与实物略有差异。', ({ colour }) => colour],
]
