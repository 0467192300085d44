import { remarkAuthors } from '../../../src/api/goods/codes.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { portraitUrl } from '../../pictures/urls.ts'
import { isOnSale, onSaleSince } from '../auctions.ts'
import { thingOf } from '../generators/photos.ts'
import type { Wording } from '../generators/wording.ts'
import type { Goods } from '../goods.ts'
import { parseTable } from '../lists.ts'
import { postPhotos } from '../posts/posts.ts'
import { randomFrom } from '../random.ts'
import { drawRatings, type Seller } from '../sellers.ts'
import { day, minute, now, shortTimeText } from '../time.ts'
import { productReviews, questions, sellerReviews, type Texts } from './remarkTexts.ts'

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

export const buyers = Object.entries({
  まめ太郎: '1f436-sand',
  そらいろ: '1f426-sky',
  'ryo.': '1f43a-sky',
  ゆず茶: '1f34b-sand',
  おにぎり2号: '1f359-mint',
  tsubame: '1f319-sky',
  はるパパ: '1f43c-mint',
  さんぽ道: '1f6b2-sky',
  kana_22: '1f430-blush',
  コーヒー党: '2615-sand',
  ねこのひげ: '1f431-mint',
  いちご大福: '1f353-blush',
  みたらし: '1f361-blush',
  週末カメラ: '1f4f7-mint',
  かたつむり: '1f40c-mint',
  'nami*': '1f30a-sky',
  hana_no_ie: '1f338-blush',
  'y***3': '',
  'n***o': '',
  'k***a': '',
  'a***8': '',
  '5***m': '',
  購入者さん: '',
  'T.S.': '',
}).map(([nickname, face]) => ({ isSeller: false, nickname, avatar: face && portraitUrl(face) }))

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

const textsFitting = <About extends keyof Goods>(texts: Texts<About>[], goods: Pick<Goods, About>) =>
  texts.filter(({ isTrue }) => !isTrue || isTrue(goods)).flatMap(({ lines }) => parseTable(lines))

const asWording = ([ja = '', zh = '']: string[]): Wording => [ja, zh]

export const remarkWordings = [
  ...[...sellerReviews, ...productReviews].flatMap(({ lines }) => parseTable(lines).map((line) => asWording(line.slice(1)))),
  ...questions.flatMap(({ lines }) => parseTable(lines).flatMap((line) => [asWording(line), asWording(line.slice(2))])),
]

/** The sites where remarks are about the item. On all others they are about the seller, one for each rating. */
export const sitesOfGoodsRemarks: string[] = [siteIds.rakuten, siteIds.cosme]

/** The server's start, so that the dates of remarks don't change. */
const latest = now()

/** Takes a text for this number of stars off the list, or else the last one, so that none appears twice. */
function takeText(texts: string[][], score: number) {
  const fitting = texts.findIndex(([stars]) => Number(stars) === score || (score === 4 && stars === '5'))
  const [[, ...text] = []] = texts.splice(fitting, 1)
  return asWording(text)
}

export function remarksOn(goods: Goods): Remark[] {
  const { siteId, seller, product, colour } = goods.variantOf ?? goods
  const isOfGoods = sitesOfGoodsRemarks.includes(siteId)
  const random = randomFrom(`remarks on ${isOfGoods ? product.name : seller.id}`)
  const ratings = isOfGoods ? drawRatings(random, random.integer(3, 14), random.integer(0, 2)) : seller.ratings
  const authors = random.shuffled(buyers)
  const texts = [
    ...random.shuffled(isOfGoods ? textsFitting(productReviews, goods) : []),
    ...random.shuffled(textsFitting(sellerReviews, goods)),
  ]
  const remarks: Remark[] = []
  let at = latest
  for (const [index, score] of random.shuffled(ratings).entries()) {
    const text = takeText(texts, score)
    at -= random.next() * 8 * day
    const id = random.digits(8)
    const hasPhotos = isOfGoods && random.percent(30)
    const photos = hasPhotos ? postPhotos([thingOf(product, colour?.[0])], random, random.integer(1, 3)) : []
    const images = photos.map(({ url }) => url)
    remarks.push({ ...remark(authors[index] as Author, id, text, at, images), score })
  }
  return remarks
}

export function objectionToMessage(goods: Goods) {
  if (goods.siteId === siteIds.own) return '这是澄岫优选的商品，请直接联系客服'
  return isOnSale(goods) ? '' : '商品已售出，不能再给卖家留言'
}

export function questionsOn(variant: Goods): Remark[] {
  const goods = variant.variantOf ?? variant
  const random = randomFrom(`questions ${goods.pid}`)
  const firstDay = onSaleSince(goods)
  const authors = random.shuffled(buyers)
  const byQuestion = new Map(textsFitting(questions, goods).map((line) => [line[0], line]))
  return random
    .shuffled([...byQuestion.values()])
    .slice(0, random.integer(0, 4))
    .map((line, index) => {
      const askedAt = firstDay + random.next() * 4 * day
      return { line, author: authors[index] as Author, askedAt, answeredAt: askedAt + random.integer(5, 1200) * minute }
    })
    .filter(({ answeredAt }) => answeredAt < now())
    .sort((a, b) => b.answeredAt - a.answeredAt)
    .flatMap(({ line, author, askedAt, answeredAt }) => [
      remark(authorOf(goods.seller), random.digits(8), asWording(line.slice(2)), answeredAt),
      remark(author, random.digits(8), asWording(line), askedAt),
    ])
}

export const remarkRecord = ({ isSeller, text, ...remark }: Remark, goods: Goods) => ({
  ...remark,
  site_id: goods.siteId,
  from: isSeller ? remarkAuthors.seller : remarkAuthors.buyer,
  title: '',
  content: text[0],
})
