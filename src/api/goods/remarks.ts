import { shareOrderPostPage } from '../posts'
import { jsonToInt, jsonToString, jsonToStringList, listOrMembersOf, orNone, type RecordOf, record } from '../read'

/** Something said of the goods on its own site: a comment, a question or an answer. */
const siteRemark = record({
  id: jsonToString,
  site_id: jsonToString,
  from: jsonToInt,
  nickname: jsonToString,
  avatar: jsonToString,
  score: jsonToInt,
  title: jsonToString,
  content: jsonToString,
  images: jsonToStringList,
  time: jsonToString,
})
export type GoodsCommentItem = RecordOf<typeof siteRemark>
export type GoodsAskItem = GoodsCommentItem

export const goodsCommentPage = orNone(
  record({
    total: jsonToInt,
    has_next: jsonToInt,
    /** Leads to the next page. */
    last_id: jsonToString,
    list: listOrMembersOf(siteRemark),
  }),
)
export type GoodsCommentPage = NonNullable<RecordOf<typeof goodsCommentPage>>

export const goodsAskPage = orNone(
  record({ list: listOrMembersOf(siteRemark), total: jsonToInt, can_send_ask: jsonToInt, has_next: jsonToInt }),
)
export type GoodsAskPage = NonNullable<RecordOf<typeof goodsAskPage>>

/** What shoppers of the service showed of the goods, and what was said of it on its site. */
export const goodsUserContent = record({ comment_self: orNone(shareOrderPostPage), comment_third: goodsCommentPage })
export type GoodsUserContentBlock = RecordOf<typeof goodsUserContent>
