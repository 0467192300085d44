import { orderedGoodsList } from '../lists/goodsListItem'
import { changesOrder } from '../road/changes'
import {
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../road/read'
import { get } from '../road/request'
import { postTags, shareOrderPost } from './posts'

const reviewComposeConfig = record({
  /** Each with the `id` of its line in the order. */
  order_goods_list: orderedGoodsList,
  /** How the order came home, and how long that took. */
  express_type: jsonToString,
  shipping_time: jsonToString,
  topic_list: orEmpty(postTags),
  keywords_list: orEmpty(postTags),
  /** The points that a good post earns. */
  reward_score: jsonToInt,
})
/** What there is to say of an order. */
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
  /** These four are lists, in JSON. */
  pids: string
  topics: string
  keywords: string
  images: string
  /** Of the post that is changed. */
  post_id?: string
}
export const commentCommentOrder = changesOrder<OrderReview>('/Comment/commentOrder')

export const reviewRefused = 2

export const myReview = record({
  score: jsonToString,
  posts: orNone(shareOrderPost),
  /** 0 under review, 1 published, or `reviewRefused`. */
  status: jsonToIntOrNone,
  /** What the service says of it. */
  reason_desc: jsonToString,
})
export type MyReview = RecordOf<typeof myReview>

/** So many are on a page of the user's own posts, wherever they are. */
export const ownPostsOnPage = 20
const getCommentList = get<{ page: number; count: number; type: '' }, MyReview[]>(
  '/Comment/getCommentList',
  requiredList(listOf(myReview)),
)
export const commentGetCommentList = (page: number) => getCommentList({ page, count: ownPostsOnPage, type: '' })

export type { getCommentList }
