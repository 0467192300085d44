import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { currentMarket } from '../currentMarket.ts'
import { isBySea, type Line, usualLines } from '../freight/lines.ts'
import { thingOf } from '../generators/photos.ts'
import { type Goods, goods, goodsOfSeller } from '../goods.ts'
import { type Department, departments } from '../kinds/index.ts'
import { books } from '../kinds/media.ts'
import { sum } from '../lists.ts'
import { type Random, randomFrom } from '../random.ts'
import type { Seller } from '../sellers.ts'
import { day, minute } from '../time.ts'
import { type Buyer, buyers } from './people.ts'
import { postTexts } from './texts.ts'

export interface Post {
  id: string
  author: Buyer
  title: string
  content: string
  /** With their sign: "#胶片相机". */
  topics: string[]
  /** Words to search for, without their sign. */
  keywords: string[]
  category: string
  pictures: { url: string; width: number; height: number }[]
  goods: Goods[]
  score: number
  expressType: string
  expressScore: number
  shippingDays: number
  createdAt: number
}

const openedAt = Date.now()
const shapes = { '': [800, 800], '-tall': [800, 1067], '-wide': [800, 600] } as const
const atHome = ['walnut', 'linen', 'oak', 'whitewood', 'tatami', 'sand']
const wordsWithSign = (content: string, sign: string) => content.split(' ').filter((word) => word.startsWith(sign))

const similarity = (name: string, text: string) => {
  const pairs = name.split(' ').flatMap((word) => [...word].slice(1).map((letter, at) => `${word[at]}${letter}`))
  return pairs.filter((pair) => text.includes(pair)).length
}

function findMostSimilar(text: string, department: Department) {
  const likeness = ({ product, kind }: Goods) => similarity(`${product.nameZh} ${kind.nameZh}`, text)
  return goods
    .filter(({ kind, auction, product }) => kind.department === department && !auction && !product.facts.has('forbidden'))
    .map((item) => ({ item, likeness: likeness(item) }))
    .sort((a, b) => b.likeness - a.likeness)
    .map(({ item }) => item)
}

export function postPhotos(things: string[], random: Random, count?: number) {
  const shape = random.oneOf(['', '-tall', '-tall', '-wide'] as const)
  const [width, height] = shapes[shape]
  return Array.from({ length: count ?? random.integer(2, 5) }, (_, shot) => {
    const thing = things[shot % things.length]
    const ground = random.oneOf(atHome)
    const name = shot === 1 ? `${thing}-carton-${ground}` : `${thing}-${ground}-${shot % 3}`
    return { url: photoUrl(`${name}${shape}`, 800), width, height }
  })
}

function possibleLines(department: Department, text: string, bought: Goods[]) {
  const grams = sum(bought.map(({ product }) => product.grams))
  const fits = (line: Line) => (text.includes('海运') ? isBySea(line) : line.duty !== 'books' || department === books)
  return usualLines.filter((line) => fits(line) && grams < line.limit)
}

function post(department: Department, title: string, content: string): Post {
  const random = randomFrom(title)
  const [first, ...others] = findMostSimilar(`${title}${content}`, department)
  const mainText = content.replace(/ [#&].*/, '')
  const isMentioned = ({ product }: Goods) => product !== first?.product && similarity(product.nameZh, mainText) > 0
  const second = random.percent(35) ? others.find(isMentioned) : undefined
  const bought = [first, second].filter((item) => item !== undefined)
  const line = random.oneOf(possibleLines(department, content, bought))
  return {
    id: random.digits(7),
    author: random.oneOf(buyers),
    title,
    content,
    topics: wordsWithSign(content, '#'),
    keywords: wordsWithSign(content, '&').map((word) => word.slice(1)),
    category: department.nameZh,
    pictures: postPhotos(
      bought.map(({ product, colour }) => thingOf(product, colour?.[0])),
      random,
    ),
    goods: bought,
    score: random.oneOf([5, 5, 5, 4.5, 4]),
    expressType: line.name,
    expressScore: random.oneOf([5, 5, 4.5, 4, 0]),
    shippingDays: random.integer(...line.days),
    createdAt: openedAt - Math.floor(random.next() ** 2 * 60 * day) - random.integer(5, 55) * minute,
  }
}

export const posts = departments
  .flatMap((department) => postTexts[department.nameZh].map(([title, content]) => post(department, title, content)))
  .sort((a, b) => b.createdAt - a.createdAt)

export const allPosts = () =>
  currentMarket().posts.size ? [...currentMarket().posts, ...posts].sort((a, b) => b.createdAt - a.createdAt) : posts

const postsWith = (fits: (goods: Goods) => boolean) => allPosts().filter((post) => post.goods.some(fits))

const postsOnSeller = ({ id }: Seller) => postsWith(({ seller }) => seller.id === id)

/** On 雅虎日拍, buyers judge the seller. */
export const postsOn = ({ product, seller, siteId }: Goods) =>
  siteId === siteIds.yahooAuctions ? postsOnSeller(seller) : postsWith((goods) => goods.product === product)

/** Also posts whose buyers found the same things elsewhere, since the pages of the seller's items show them. */
export function postsOnGoodsOf(seller: Seller) {
  if (seller.siteId === siteIds.yahooAuctions) return postsOnSeller(seller)
  const products = new Set(goodsOfSeller(seller.id).map(({ product }) => product))
  return postsWith(({ product }) => products.has(product))
}

export const findPost = (id: string | undefined) => allPosts().find((item) => item.id === id)
