import { chanceOf } from '../chance.ts'
import { type Goods, goods } from '../goods.ts'
import { day, minute } from '../time.ts'
import { type Buyer, buyers } from './people.ts'
import { postTexts } from './texts.ts'

/** What a buyer tells of goods that arrived ("晒单"). */
export interface Post {
  id: string
  author: Buyer
  title: string
  content: string
  /** With their sign: "#胶片摄影". */
  topics: string[]
  /** Words to search for, without a sign. */
  keywords: string[]
  category: string
  pictures: { address: string; width: number; height: number }[]
  goods: Goods[]
  score: number
  expressType: string
  expressScore: number
  shippingDays: number
  createdAt: number
}

const now = Date.now()
const shapes = { '': [800, 800], '-tall': [800, 1067], '-wide': [800, 600] } as const
const atHome = ['window', 'table', 'linen', 'oak', 'whitewood', 'sand']
const marked = (content: string, sign: string) => content.split(' ').filter((word) => word.startsWith(sign))

function post(category: string, title: string, content: string): Post {
  const chance = chanceOf(title)
  const sold = goods.filter((item) => item.kind.department.nameZh === category && item.siteId !== '13')
  const first = chance.whole(0, sold.length - 1)
  const bought = chance.percent(35) ? [sold[first], sold[(first + 7) % sold.length]] : [sold[first]]
  const shape = chance.oneOf(['', '-tall', '-tall', '-wide'] as const)
  const things = [...new Set(bought.map((item) => item?.pictures[0]?.match(/picture\/([0-9a-f_]+)/)?.[1] ?? '1f4e6'))]
  const shots = Array.from({ length: chance.whole(2, 5) }, (_, shot) => {
    const thing = things[shot % things.length]
    const name = shot === 1 ? `1f4e6-${thing}` : thing
    const [width, height] = shapes[shape]
    return { address: `/picture/${name}-${chance.oneOf(atHome)}-${shot % 4}${shape}.webp?w=800`, width, height }
  })
  return {
    id: chance.digits(7),
    author: chance.oneOf(buyers),
    title,
    content,
    topics: marked(content, '#'),
    keywords: marked(content, '&').map((word) => word.slice(1)),
    category,
    pictures: shots,
    goods: bought.filter((item) => item !== undefined),
    score: chance.oneOf([5, 5, 5, 4.5, 4]),
    expressType: chance.oneOf(['翔澜通专线', 'EMS', '海运专线', '空运经济线']),
    expressScore: chance.oneOf([5, 5, 4.5, 4, 0]),
    shippingDays: chance.whole(5, 21),
    createdAt: now - Math.floor(chance.next() ** 2 * 60 * day) - chance.whole(5, 55) * minute,
  }
}

/** The newest first. */
export const posts = Object.entries(postTexts)
  .flatMap(([category, texts]) => texts.map(([title, content]) => post(category, title, content)))
  .sort((a, b) => b.createdAt - a.createdAt)

export const findPost = (id: string | undefined) => posts.find((item) => item.id === id)
