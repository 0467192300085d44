import { questionsOn, type Remark, remarkRecord } from '../catalogue/detail/comments.ts'
import type { Goods } from '../catalogue/goods.ts'
import type { Wording } from '../catalogue/making/wording.ts'
import { pageOf } from '../catalogue/search/search.ts'
import { minute, now, shortTimeText } from '../catalogue/time.ts'
import { Refusal } from '../family.ts'
import { remembered, type Shopper } from '../market.ts'
import { tellOfGoods } from './messages/index.ts'
import { payMessage } from './offers.ts'

interface Template {
  tpl_type: string
  title: string
  text: Wording
  input_rows: { key: string; title: string; default: string; min?: number }[][]
  answer: Wording
}

/** What sellers can be asked, and what they answer a minute later. */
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
    answer: ['追加いたしました。ご確認ください。', '已经补上了，请查看。'],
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

interface SentMessage {
  pid: string
  template: Template
  text: string
  at: number
}
const sentBy = remembered((_: Shopper): SentMessage[] => [])

export const messagesAbout = (pid: string | undefined, shopper: Shopper) => sentBy(shopper).filter((sent) => sent.pid === pid)

export function sendMessage(shopper: Shopper, goods: Goods, type: string | undefined, values: Record<string, string>) {
  const template = messageTemplates.find(({ tpl_type }) => tpl_type === type)
  if (!template) throw new Refusal(1, '请选择留言内容')
  payMessage(shopper)
  const text = template.text[0].replace(/\[(\w+)\]/g, (_, name) => values[name] ?? '')
  sentBy(shopper).unshift({ pid: goods.pid, template, text, at: now() })
  tellOfGoods(shopper, goods, '留言已发给卖家', template.title)
}

/** One page of what was asked on the site, the messages of who looks first. */
export function questionPage(goods: Goods, visitor: Shopper | undefined, page = '1') {
  const own = visitor ? messagesAbout(goods.pid, visitor).flatMap((message) => asRemarks(message, goods)) : []
  const all = [...own, ...questionsOn(goods)]
  const { list, hasMore } = pageOf(all, page, 10)
  return {
    total: all.length,
    can_send_ask: 1,
    has_next: Number(hasMore),
    list: list.map((question) => remarkRecord(question, goods)),
  }
}

function asRemarks({ template, text, at }: SentMessage, { seller }: Goods): Remark[] {
  const about = { score: 0, images: [] }
  const question = {
    ...about,
    id: `q${at}`,
    isSeller: false,
    nickname: '澄岫市集',
    avatar: '',
    text: [text, text] as Wording,
    time: shortTimeText(at),
  }
  if (now() - at < minute) return [question]
  const answer = {
    isSeller: true,
    nickname: seller.name,
    avatar: seller.avatar,
    text: template.answer,
    time: shortTimeText(at + minute),
  }
  return [{ ...about, id: `a${at}`, ...answer }, question]
}
