import { remarkAuthors } from '../../../src/api/goods/codes.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { portrait } from '../../pictures/urls.ts'
import { isOnSale } from '../auctions.ts'
import type { Wording } from '../generators/wording.ts'
import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'
import type { Seller } from '../sellers.ts'
import { day, minute, now, shortTimeText } from '../time.ts'

/** A remark on the item's own site. Lists begin with the newest, so the seller's answer comes before the question. */
export interface Remark {
  id: string
  isSeller: boolean
  nickname: string
  avatar: string
  score: number
  text: Wording
  time: string
  images: string[]
}

const buyers = Object.entries({
  まめ太郎: '1f436-sand',
  kana_22: '1f430-blush',
  そらいろ: '1f426-sky',
  コーヒー党: '2615-sand',
  みどり: '1f33f-mint',
  'ryo.': '1f43a-sky',
}).map(([nickname, face]) => ({ isSeller: false, nickname, avatar: portrait(face) }))

type Author = Pick<Remark, 'isSeller' | 'nickname' | 'avatar'>

export const remark = (author: Author, id: string, text: Wording, at: number, images: string[] = []): Remark => ({
  ...author,
  id,
  score: 0,
  text,
  time: shortTimeText(at),
  images,
})
export const authorOf = ({ nameZh, avatar }: Seller): Author => ({ isSeller: true, nickname: nameZh, avatar })

const opinions: [score: number, ...Wording][] = [
  [5, '写真どおりの商品で満足しています。梱包も丁寧でした。', '和照片一样，很满意。包装也很仔细。'],
  [5, '思っていた以上に良い品でした。また利用します。', '比想象中还好，下次还会光顾。'],
  [5, 'プレゼント用に購入。とても喜んでもらえました！', '买来送礼，对方非常喜欢！'],
  [4, '届くまで少しかかりましたが、商品に問題はありません。', '等得久了一点，商品没有问题。'],
  [3, '色味が写真より濃いめです。少し残念。', '颜色比照片深一些，有点遗憾。'],
  [2, '届いたら箱がつぶれていました。中身は無事です。', '到手时盒子压扁了，里面没事。'],
]
const questions: [question: Wording, answer: Wording][] = [
  [
    ['コメント失礼します。まだ購入可能でしょうか？', '打扰了，请问还能购买吗？'],
    ['コメントありがとうございます。はい、可能です。', '感谢留言，可以购买。'],
  ],
  [
    ['底面のお写真を追加していただけますか？', '可以补一张底部的照片吗？'],
    ['追加いたしました。ご確認ください。', '已经补上了，请查看。'],
  ],
  [
    ['お値下げは可能でしょうか？', '请问可以便宜一点吗？'],
    ['申し訳ございません、現在の価格でお願いいたします。', '不好意思，目前按这个价格出售。'],
  ],
]

export const remarkWordings: Wording[] = [...opinions.map(([, ...text]) => text), ...questions.flat()]

const { rakuten, booth, cosme } = siteIds
/** The sites where remarks are about the item. On all others they are about the seller, one for each rating. */
const sitesOfGoodsRemarks = [rakuten, booth, cosme]
const sitesWithoutPictures = [siteIds.mercari, siteIds.yahooAuctions, siteIds.rakuma, siteIds.magi]

/** The server's start, so that the dates of remarks don't change. */
const latest = now()

export function remarksOn({ siteId, seller, product, pictures }: Goods): Remark[] {
  const isOfGoods = sitesOfGoodsRemarks.includes(siteId)
  const random = randomFrom(`remarks on ${isOfGoods ? product.name : seller.id}`)
  const scores = isOfGoods
    ? Array.from({ length: random.whole(3, 24) }, () => random.oneOf(opinions)[0])
    : [...Array(seller.goodRatings).fill(5), ...Array(seller.fairRatings).fill(3), ...Array(seller.badRatings).fill(2)]
  const mixed = scores.map((score) => ({ score, place: random.next() })).sort((a, b) => a.place - b.place)
  return mixed.map(({ score }, place) => {
    const buyer = random.oneOf(buyers)
    const [, ...text] = random.oneOf(opinions.filter(([level]) => level === score))
    return {
      ...buyer,
      id: random.digits(8),
      score,
      text,
      time: shortTimeText(latest - (place + 0.4) * 3 * day),
      images: place % 3 === 1 && !sitesWithoutPictures.includes(siteId) ? pictures.slice(1, random.whole(2, 4)) : [],
    }
  })
}

export function objectionToMessage(goods: Goods) {
  if (goods.siteId === siteIds.own) return '这是澄岫优选的商品，请直接联系客服'
  return isOnSale(goods) ? '' : '商品已售出，不能再给卖家留言'
}

export function questionsOn(goods: Goods): Remark[] {
  const random = randomFrom(`questions ${goods.pid}`)
  const buyer = random.oneOf(buyers)
  return questions.slice(0, random.whole(0, questions.length)).flatMap(([question, answer], place) => {
    const asked = goods.listedAt + (place + 1) * 60 * minute
    const answered = asked + 15 * minute
    if (answered > now()) return []
    return [remark(authorOf(goods.seller), random.digits(8), answer, answered), remark(buyer, random.digits(8), question, asked)]
  })
}

export const remarkRecord = ({ isSeller, text, ...remark }: Remark, goods: Goods) => ({
  ...remark,
  site_id: goods.siteId,
  from: isSeller ? remarkAuthors.seller : remarkAuthors.buyer,
  title: '',
  content: text[0],
})
