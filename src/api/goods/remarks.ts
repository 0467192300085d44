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

/** Something said of the goods on its own site: a comment, a question or an answer. */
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
    /** The id to ask for the next page with. */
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
/** Reads a page of questions about an item. Where the site doesn't tell their total, those on this page are counted. */
const askPage: Reader<GoodsAskPage> = (json) => {
  const page = askRecord(json)
  return page.total === 0 ? { ...page, total: page.list.length } : page
}
export const goodsAskPage = orNone(askPage)

/** What shoppers of the service showed of the goods, and what was said of it on its site. */
export const goodsUserContent = record({ comment_self: orNone(shareOrderPostPage), comment_third: orNone(commentPage) })

type CommentsWanted = {
  pid: string
  /** The number of the page, counted from 1. */
  page: number
  /** The `last_id` that came with the page before. */
  last_id: string
  from?: 'goods_detail'
  /** Chooses good, fair or bad remarks, or all with "0". */
  fame?: Fame | '0'
  /** "1" for remarks with pictures only. */
  image_flag?: string
}
const getComments = get<CommentsWanted & { page_size: number }, RecordOf<typeof commentPage>>(
  '/Post/getThirdCommentList',
  commentPage,
)
/** What was said of the goods on its site. */
export const postGetThirdCommentList = (wanted: CommentsWanted) => getComments({ ...wanted, page_size: 10 })

type QuestionsWanted = {
  pid: string
  /** The number of the page, counted from 1. */
  page: number
  from?: 'goods_detail'
  /** Whether the back end shall ask the site for new questions, instead of answering those it has kept. */
  is_force: boolean
}
/** What was asked of the seller on the site, and the answers. */
export const postGetThirdGoodsAskList = get<QuestionsWanted, GoodsAskPage>('/Post/getThirdGoodsAskList', askPage)

export type { getComments }
