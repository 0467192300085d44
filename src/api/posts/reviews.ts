import { changesOrder } from '../client/changes'
import {
  jsonToInt,
  jsonToString,
  jsonToStringOrEmpty,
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
  /** The goods of the order. The `id` of each is its number within the order. */
  order_goods_list: orderedGoodsList,
  /** By which line the order came home, and how many days that took. */
  express_type: jsonToString,
  shipping_time: jsonToString,
  topic_list: orEmpty(postTags),
  keywords_list: orEmpty(postTags),
  /** The points that a good post earns. */
  reward_score: jsonToInt,
})
/** What the page needs on which the user writes a post about an order. */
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
  /** The goods, topics, keywords and pictures of the post, each a list in JSON. */
  pids: string
  topics: string
  keywords: string
  images: string
  /** The id of the post that the user changes. A new post has none. */
  post_id?: string
}
export const commentCommentOrder = changesOrder<OrderReview>('/Comment/commentOrder')

export const reviewStatus = { inReview: 0, published: 1, refused: 2 } as const

export const myReview = record({
  score: jsonToString,
  posts: orNone(shareOrderPost),
  status: oneOf(reviewStatus),
  /** The service's reason for refusing the post. */
  reason_desc: jsonToStringOrEmpty,
})
export type MyReview = RecordOf<typeof myReview>

/** How many posts a full page of the user's own posts holds. A shorter page is the last one. */
export const ownPostsOnPage = 20
const getCommentList = get<{ page: number; count: number; type: '' }, MyReview[]>(
  '/Comment/getCommentList',
  requiredList(listOf(myReview)),
)
export const commentGetCommentList = (page: number) => getCommentList({ page, count: ownPostsOnPage, type: '' })

export type { getCommentList }
