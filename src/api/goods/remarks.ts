import {
  defaultsUnlessSent,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  listOrMembersOf,
  oneOf,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { get } from '../client/request'
import { shareOrderPostPage } from '../posts/posts'
import { type Fame, remarkAuthors } from './codes'

/** A remark about the item on its own site: a comment, a question or an answer. */
export const siteRemark = record({
  id: jsonToString,
  site_id: jsonToString,
  from: oneOf(remarkAuthors, remarkAuthors.seller),
  nickname: jsonToString,
  avatar: jsonToString,
  score: jsonToInt,
  title: jsonToString,
  content: jsonToString,
  images: jsonToPictures,
  time: jsonToString,
})
export type SiteRemark = RecordOf<typeof siteRemark>

const commentPage = defaultsUnlessSent(
  record({
    total: jsonToInt,
    has_next: jsonToFlag,
    /** Sent to request the next page. */
    last_id: jsonToString,
    list: listOrMembersOf(siteRemark),
  }),
)

const askRecord = defaultsUnlessSent(
  record({
    list: listOrMembersOf(siteRemark),
    total: jsonToIntOrNone,
    can_send_ask: jsonToFlag,
    has_next: jsonToFlag,
  }),
)
type GoodsAskPage = RecordOf<typeof askRecord>
/** Some sites send 0 as the total. Then the questions on this page are counted. */
const askPage: Reader<GoodsAskPage> = (json) => {
  const page = askRecord(json)
  return page.total === 0 ? { ...page, total: page.list.length } : page
}
export const goodsAskPage = orNone(askPage)

export const goodsUserContent = record({ comment_self: orNone(shareOrderPostPage), comment_third: orNone(commentPage) })

type CommentParams = {
  pid: string
  /** Counted from 1. */
  page: number
  /** `last_id` of the previous page. */
  last_id: string
  from?: 'goods_detail'
  /** "0": all remarks. */
  fame?: Fame | '0'
  /** "1": only remarks with pictures. */
  image_flag?: string
}
const getComments = get<CommentParams & { page_size: number }, RecordOf<typeof commentPage>>(
  '/Post/getThirdCommentList',
  commentPage,
)
export const postGetThirdCommentList = (params: CommentParams) => getComments({ ...params, page_size: 10 })

type QuestionParams = {
  pid: string
  /** Counted from 1. */
  page: number
  from?: 'goods_detail'
  /** Whether to ask the site for new questions, instead of returning cached ones. */
  is_force: boolean
}
export const postGetThirdGoodsAskList = get<QuestionParams, GoodsAskPage>('/Post/getThirdGoodsAskList', askPage)

export type { getComments }
