import type { Wording } from '../generators/wording.ts'
import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'
import { findSite } from '../sites.ts'

const greetings: Wording[] = [
  ['ご覧いただきありがとうございます。', '感谢您的浏览。'],
  ['閲覧ありがとうございます☺︎', '谢谢您点进来☺︎'],
  ['数ある商品の中からご覧いただき、ありがとうございます。', '感谢您在众多商品中看到它。'],
]
const stories: Wording[] = [
  ['コレクション整理のため出品します。', '整理收藏，忍痛出掉。'],
  ['数回使用した後、自宅で大切に保管していました。', '用过几次之后一直在家妥善保管。'],
  ['サイズが合わなくなったため、お譲りします。', '因为用不上了，转给有缘人。'],
  ['いただきものですが、使う機会がありませんでした。', '别人送的，一直没有机会用。'],
]
const shopStories: Wording[] = [
  ['熟練の職人がひとつひとつ仕上げた、人気の定番です。', '由熟练的匠人逐件完成的人气常青款。'],
  ['入荷のたびに完売する、当店いちおしの一品です。', '每次到货都会卖完的本店力荐款。'],
  ['毎日の暮らしになじむ、飽きのこないデザインです。', '融入日常、百看不厌的设计。'],
]
const closings: Wording[] = [
  ['防水対策をして、緩衝材で丁寧に包んで発送します。', '发货时会做好防水，并用缓冲材料仔细包装。'],
  ['お写真の物がすべてです。気になる点はご質問ください。', '照片中的就是全部，有疑问请先提问。'],
  ['モニターにより色味が実物と異なる場合がございます。', '因显示器不同，颜色可能与实物略有差异。'],
]

/** What the seller writes about the goods, as a piece of HTML. */
export function descriptionOf(goods: Goods, inChinese = false) {
  const { product, kind, condition, colour, size } = goods
  const random = randomFrom(`text ${goods.variantOf?.pid ?? goods.pid}`)
  const language = inChinese ? 1 : 0
  const say = (choices: Wording[]) => random.oneOf(choices)[language]
  const isPrivate = findSite(goods.siteId)?.isSecondHand
  const lines = [
    say(greetings),
    '',
    `■ ${inChinese ? '商品' : '商品名'}：${inChinese ? product.nameZh : product.name}`,
    `■ ${inChinese ? '分类' : 'カテゴリ'}：${inChinese ? kind.nameZh : kind.name}`,
    `■ ${inChinese ? '成色' : '状態'}：${inChinese ? condition.nameZh : condition.name}`,
    colour && `■ ${inChinese ? '颜色' : 'カラー'}：${colour[inChinese ? 2 : 1]}`,
    size && `■ ${inChinese ? '尺码' : 'サイズ'}：${size}`,
    '',
    say(isPrivate ? stories : shopStories),
    say(closings),
  ]
  return `<p>${lines.filter((line) => line !== undefined).join('<br />')}</p>`
}

interface SizeChart {
  title: string[]
  /** The measures of each size, in centimetres, in the order of the chart's titles. */
  sizes: Record<string, number[]>
  /** How the first measure of the chart is taken. */
  method: string
}

const tops: SizeChart = {
  title: ['衣长', '胸围', '肩宽'],
  sizes: { S: [66, 96, 42], M: [69, 102, 44], L: [72, 108, 46], XL: [75, 114, 48] },
  method: '从后领中心量到下摆。',
}
const trousers: SizeChart = {
  title: ['裤长', '腰围', '臀围'],
  sizes: { S: [98, 72, 94], M: [100, 76, 98], L: [102, 82, 104], XL: [104, 88, 110] },
  method: '从腰头上沿量到裤脚。',
}
/** Charts by the Chinese names of kinds of clothes. Hats, gloves and the like have none. */
const charts: Record<string, SizeChart> = { T恤衬衫: tops, 连衣裙和服: tops, 外套: tops, 牛仔裤长裤: trousers }

/** The chart of clothes that come in sizes. */
export function sizeChart({ kind, size }: Goods) {
  const chart = charts[kind.nameZh]
  if (!size || !chart) return undefined
  const { title, sizes, method } = chart
  return {
    sizes: {
      title: ['尺码', ...title],
      list: Object.entries(sizes).map(([name, lengths]) => ({ name, sizeValue: lengths.map((length) => `${length}cm`) })),
    },
    size_desc: {
      name: '尺码说明',
      notes: ['单位为厘米，可能有1至3厘米误差。'],
      text: { title: '测量方法', content: [{ header: title[0], textList: [method] }] },
    },
  }
}
