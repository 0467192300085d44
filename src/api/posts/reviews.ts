import { changesOrder } from '../client/changes'
import {
  jsonToInt,
  jsonToString,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get } from '../client/request'
import { orderedGoodsList } from '../lists/goodsListItem'
import { postTags, shareOrderPost } from './posts'

const reviewComposeConfig = record({
  /** The `id` of each item is its number in the order. */
  order_goods_list: orderedGoodsList,
  /** The order's shipping method, and the days that it took. */
  express_type: jsonToString,
  shipping_time: jsonToString,
  topic_list: orEmpty(postTags),
  keywords_list: orEmpty(postTags),
  reward_score: jsonToInt,
})
export type ReviewComposeConfig = RecordOf<typeof reviewComposeConfig>
export const commentGetOrderCommentConfig = get<{ order_sn: string }, ReviewComposeConfig>(
  '/Comment/getOrderCommentConfig',
  required(reviewComposeConfig),
)

type OrderReview = {
  order_sn: string
  order_score: string
  express_score?: string
  title: string
  content: string
  pids: string[]
  topics: string[]
  keywords: string[]
  images: { path: string | null; image: string }[]
  /** The post that the user is changing. A new post has none. */
  post_id?: string
}
export const commentCommentOrder = changesOrder<OrderReview>('/Comment/commentOrder')

export const reviewStatus = { inReview: 0, published: 1, refused: 2 } as const

export const myReview = record({
  score: jsonToString,
  posts: orNone(shareOrderPost),
  status: oneOf(reviewStatus),
  reason_desc: jsonToString,
})
export type MyReview = RecordOf<typeof myReview>

export const ownPostsOnPage = 20
const getCommentList = get<{ page: number; count: number; type: '' }, MyReview[]>(
  '/Comment/getCommentList',
  requiredList(listOf(myReview)),
)
export const commentGetCommentList = (page: number) => getCommentList({ page, count: ownPostsOnPage, type: '' })

export type { getCommentList }
