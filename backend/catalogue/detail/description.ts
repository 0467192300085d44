import { closings, type Sentence, stories, trueOf, type Wording } from '../generators/wording.ts'
import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'

const greetings: Wording[] = [
  ['ご覧いただきありがとうございます。', '感谢您的浏览。'],
  ['閲覧ありがとうございます☺︎', '谢谢您点进来☺︎'],
  ['数ある商品の中からご覧いただき、ありがとうございます。', '感谢您在众多商品中看到它。'],
]

/** In HTML. */
export function descriptionOf(goods: Goods, inChinese = false) {
  const { product, kind, condition, colour, size } = goods
  const random = randomFrom(`text ${goods.variantOf?.pid ?? goods.pid}`)
  const language = inChinese ? 1 : 0
  const say = (choices: Sentence[]) => random.oneOf(choices)[language]
  const lines = [
    say(greetings),
    '',
    `■ ${inChinese ? '商品' : '商品名'}：${inChinese ? product.nameZh : product.name}`,
    `■ ${inChinese ? '分类' : 'カテゴリ'}：${inChinese ? kind.nameZh : kind.name}`,
    `■ ${inChinese ? '成色' : '状態'}：${inChinese ? condition.nameZh : condition.name}`,
    colour && `■ ${inChinese ? '颜色' : 'カラー'}：${colour[inChinese ? 2 : 1]}`,
    size && `■ ${inChinese ? '尺码' : 'サイズ'}：${size}`,
    '',
    say(trueOf(stories, goods)),
    say(trueOf(closings, goods)),
  ]
  return `<p>${lines.filter((line) => line !== undefined).join('<br />')}</p>`
}

interface SizeChart {
  title: string[]
  /** The measures of each size in centimetres, in the order of `title`. */
  sizes: Record<string, number[]>
  /** How to take the first measure. */
  method: string
}

const tops: SizeChart = {
  title: ['衣长', '胸围', '肩宽'],
  sizes: { S: [66, 96, 42], M: [69, 102, 44], L: [72, 108, 46], XL: [75, 114, 48] },
  method: '从后领中心量到下摆。',
}
const bottoms: SizeChart = {
  title: ['全长', '腰围', '臀围'],
  sizes: { S: [98, 72, 94], M: [100, 76, 98], L: [102, 82, 104], XL: [104, 88, 110] },
  method: '从腰头上沿量到下摆。',
}

export function sizeChart({ product: { facts } }: Goods) {
  const chart = facts.has('top') ? tops : facts.has('bottom') ? bottoms : undefined
  if (!chart) return undefined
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
