import { postTypes } from '../../../src/api/posts/codes.ts'
import type { Goods } from '../goods.ts'
import { pageOf } from '../lists.ts'
import { goodsRecord } from '../records.ts'
import { shortTimeText } from '../time.ts'
import type { Buyer } from './people.ts'
import { allPosts, type Post, postsOn } from './posts.ts'

export const vipRecord = ({ uid, level }: Buyer) => ({
  id: String(uid),
  level,
  total_value: level * 1200 + 300,
  current_level_value: level * 1200,
  next_value: (level + 1) * 1200,
  left_value: 900,
  left_insistent_value: 0,
})

const pictureRecord = ({ url, ...size }: Post['pictures'][number]) => ({ image: url, ...size })

export const postRecord = (post: Post) => ({
  id: post.id,
  type: postTypes.plain,
  title: post.title,
  content: post.content,
  images: post.pictures.map(pictureRecord),
  main_img: post.pictures[0] && pictureRecord(post.pictures[0]),
  goods_list: post.goods.map((item) => goodsRecord(item, { inChinese: true })),
  created_at: shortTimeText(post.createdAt),
  nickname: post.author.nickname,
  avatar: post.author.avatar,
  score: post.score.toFixed(1),
  ext_data: {
    topics: post.topics,
    keywords: post.keywords,
    categories: [post.category],
    order_score: post.score.toFixed(1),
    order_sn: `CX${post.id}`,
    express_type: post.expressType,
    express_score: post.expressScore.toFixed(1),
    shipping_time: `${post.shippingDays}天`,
    pids: post.goods.map(({ pid }) => pid),
  },
  user_vip_info: vipRecord(post.author),
})

interface PostCriteria {
  words?: string
  topics?: string[]
  keywords?: string[]
  categories?: string[]
  /** Whether a post must match all of the lists above. Otherwise, one is enough. */
  inAll?: boolean
  about?: Goods
  except?: string
}

const hasAny = (tags: string[], wanted: string[]) => tags.some((tag) => wanted.includes(tag))

function hasTags(post: Post, { topics, keywords, categories, inAll }: PostCriteria) {
  const matches: boolean[] = []
  if (topics?.length) matches.push(hasAny(post.topics, topics))
  if (keywords?.length) matches.push(hasAny(post.keywords, keywords))
  if (categories?.length) matches.push(categories.includes(post.category))
  if (!matches.length) return true
  return inAll ? matches.every(Boolean) : matches.some(Boolean)
}

export function findPosts(criteria: PostCriteria) {
  const { words = '', about, except } = criteria
  const text = words.trim().toLowerCase()
  const mentionsText = ({ title, content, category }: Post) => `${title} ${content} ${category}`.toLowerCase().includes(text)
  const posts = about ? postsOn(about) : allPosts()
  return posts.filter((post) => post.id !== except && mentionsText(post) && hasTags(post, criteria))
}

export function postPage(criteria: PostCriteria, page: number, size: number) {
  const found = findPosts(criteria)
  return { total: found.length, list: pageOf(found, page, size).list.map(postRecord) }
}

export function suggestTags(kind: 'topics' | 'keywords', part = '') {
  const counts = new Map<string, number>()
  for (const tag of allPosts().flatMap((post) => post[kind])) counts.set(tag, (counts.get(tag) ?? 0) + 1)
  return [...counts]
    .filter(([tag]) => tag.includes(part.replace(/^[#&]/, '')))
    .sort(([, a], [, b]) => b - a)
    .slice(0, 12)
    .map(([tag, count]) => ({ title: tag.replace('#', ''), total_num: `${count}篇晒单` }))
}
