import { closings, reasonsToSell, type Sentence, sentencesFor, type Wording } from '../generators/wording.ts'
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
  const pickText = (choices: Sentence[]) => random.oneOf(choices)[language]
  const lines = [
    pickText(greetings),
    '',
    `■ ${inChinese ? '商品' : '商品名'}：${inChinese ? product.nameZh : product.name}`,
    `■ ${inChinese ? '分类' : 'カテゴリ'}：${inChinese ? kind.nameZh : kind.name}`,
    `■ ${inChinese ? '成色' : '状態'}：${inChinese ? condition.nameZh : condition.name}`,
    colour && `■ ${inChinese ? '颜色' : 'カラー'}：${colour[inChinese ? 2 : 1]}`,
    size && `■ ${inChinese ? '尺码' : 'サイズ'}：${size}`,
    '',
    pickText(sentencesFor(reasonsToSell, goods)),
    pickText(sentencesFor(closings, goods)),
  ]
  return `<p>${lines.filter((line) => line !== undefined).join('<br />')}</p>`
}
