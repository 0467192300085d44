import { authorOf, objectionToMessage, questionsOn, type Remark, remark, remarkRecord } from '../catalogue/detail/remarks.ts'
import type { Wording } from '../catalogue/generators/wording.ts'
import type { Goods } from '../catalogue/goods.ts'
import { pageOf } from '../catalogue/lists.ts'
import { messagePrice } from '../catalogue/prices/bill.ts'
import { yenDigits } from '../catalogue/prices/money.ts'
import { minute, now } from '../catalogue/time.ts'
import { Refusal, refuse } from '../endpoint.ts'
import { memoized, type Shopper } from '../market.ts'
import { balanceOf, reasons } from './balance.ts'
import { sendGoodsMessage } from './messages/index.ts'
import { schedule } from './schedule.ts'

export function payForMessage(shopper: Shopper) {
  const balance = balanceOf(shopper)
  if (balance.total < messagePrice) throw new Refusal(1, '余额不足，请先充值')
  balance.add(-messagePrice, reasons.message)
}

/** A number that the shopper fills in, by its name. */
const placeholder = /\[(\w+)\]/g

interface Template {
  tpl_type: string
  title: string
  text: Wording
  input_rows: { key: string; title: string; default: string; min?: number }[][]
  answer: Wording
}

export const messageTemplates: Template[] = [
  {
    tpl_type: 'stock',
    title: '询问是否有货',
    text: ['コメント失礼します。まだ購入可能でしょうか？', '打扰了，请问还能购买吗？'],
    input_rows: [],
    answer: ['コメントありがとうございます。はい、可能です。', '感谢留言，可以购买。'],
  },
  {
    tpl_type: 'photo',
    title: '请求补充照片',
    text: ['お写真を[count]枚追加していただけますか？', '可以补充[count]张照片吗？'],
    input_rows: [[{ key: 'count', title: '张数', default: '1', min: 1 }]],
    answer: ['お写真を[count]枚追加いたしました。', '补上了[count]张照片。'],
  },
  {
    tpl_type: 'several',
    title: '多件购买询价',
    text: ['[count]点購入しますので、合計[price]円でお願いできますか？', '购买[count]件，总价[price]日元可以吗？'],
    input_rows: [
      [
        { key: 'count', title: '件数', default: '2', min: 2 },
        { key: 'price', title: '总价', default: '', min: 300 },
      ],
    ],
    answer: ['申し訳ございません、現在の価格でお願いいたします。', '不好意思，目前按这个价格出售。'],
  },
]

export const priceMessage: Wording = [
  'コメント失礼します。[FEE_JP]円でお譲りいただけないでしょうか？',
  '打扰了，请问可以[FEE_JP]日元出售吗？',
]

const priceAnswers: Record<'yes' | 'no', Wording> = {
  yes: ['コメントありがとうございます。そのお値段に変更いたしました。', '感谢留言，已改为您的价格。'],
  no: ['申し訳ございません、そのお値段では難しいです。', '抱歉，这个价格不行。'],
}

const wordings = [
  ...messageTemplates.flatMap(({ text, answer }) => [text, answer]),
  priceMessage,
  priceAnswers.yes,
  priceAnswers.no,
]

/** Returns `undefined` for any text but these messages and their answers. */
export function messageInChinese(text: string) {
  for (const wording of wordings) {
    const found = text.match(`^${wording[0].replace(placeholder, '(?<$1>.+)')}$`)
    if (found) return fillPlaceholders(wording[1], found.groups)
  }
  return undefined
}

interface SentMessage {
  pid: string
  type: string
  text: string
  answer: Wording
  /** The photos that the seller adds to their answer. */
  images: string[]
  at: number
}
const sentBy = memoized((_: Shopper): SentMessage[] => [])

export const messagesAbout = (pid: string | undefined, shopper: Shopper) =>
  sentBy(shopper).filter((message) => message.pid === pid)

/** A closer view of the last photo, and one from the other side. */
function morePhotos(shopper: Shopper, { pid, pictures }: Goods) {
  const sentPhotos = messagesAbout(pid, shopper).flatMap(({ images }) => images)
  const all = ['-2.webp', '-1.webp'].map((view) => (pictures.at(-1) ?? '').replace('.webp', view))
  return all.filter((photo) => !sentPhotos.includes(photo))
}

export function sendToSeller(shopper: Shopper, goods: Goods, type: string | undefined, values: Partial<Record<string, string>>) {
  const template = messageTemplates.find(({ tpl_type }) => tpl_type === type) ?? refuse(1, '请选择留言内容')
  const { tpl_type, text } = template
  const objection = objectionToMessage(goods)
  if (objection) throw new Refusal(1, objection)
  const images = tpl_type === 'photo' ? morePhotos(shopper, goods).slice(0, Number(values.count) || 1) : []
  if (tpl_type === 'photo' && !images.length) throw new Refusal(1, '卖家已经补充过照片，没有更多了')
  payForMessage(shopper)
  const filled = (words: string) => fillPlaceholders(words, { count: String(images.length) })
  const answer: Wording = [filled(template.answer[0]), filled(template.answer[1])]
  addMessage(shopper, goods, { type: tpl_type, text: fillPlaceholders(text[0], values), answer, images })
  sendGoodsMessage(shopper, goods, '留言已发给卖家', template.title)
}

export function askForPrice(shopper: Shopper, goods: Goods, price: number, isAccepted: boolean) {
  const answer = priceAnswers[isAccepted ? 'yes' : 'no']
  addMessage(shopper, goods, {
    type: 'price',
    text: fillPlaceholders(priceMessage[0], { FEE_JP: `${yenDigits(price)}` }),
    answer,
    images: [],
  })
}

const fillPlaceholders = (text: string, values: Partial<Record<string, string>> = {}) =>
  text.replace(placeholder, (_, name: string): string => values[name] ?? '')

function addMessage(shopper: Shopper, goods: Goods, message: Omit<SentMessage, 'pid' | 'at'>) {
  sentBy(shopper).unshift({ ...message, pid: goods.pid, at: now() })
  schedule(shopper, 1, () => sendGoodsMessage(shopper, goods, '卖家回复了您的留言', message.answer[1]))
}

export function questionPage(goods: Goods, visitor: Shopper | undefined, page = '1') {
  const ownRemarks = visitor ? messagesAbout(goods.pid, visitor).flatMap((message) => asRemarks(message, goods)) : []
  const all = [...ownRemarks, ...questionsOn(goods)]
  const { list, hasMore } = pageOf(all, page, 10)
  return {
    total: all.length,
    can_send_ask: !objectionToMessage(goods),
    has_next: hasMore,
    list: list.map((question) => remarkRecord(question, goods)),
  }
}

function asRemarks({ answer, images, text, at }: SentMessage, { seller }: Goods): Remark[] {
  const question = remark({ isSeller: false, nickname: '澄岫市集', avatar: '' }, `q${at}`, [text, text], at)
  return now() - at < minute ? [question] : [remark(authorOf(seller), `a${at}`, answer, at + minute, images), question]
}
