import {
  defaultsUnlessSent,
  jsonToDoubleOrNone,
  jsonToInt,
  jsonToString,
  listOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
  requiredList,
} from '../client/read'
import { get } from '../client/request'
import { goodsCorner, goodsListItemFields } from '../lists/goodsListItem'

export const recommendGoodsItem = record({
  ...goodsListItemFields,
  /** Only a discount in numbers. One in words is left out, since these lists show none. */
  discount: (json: unknown) => (jsonToDoubleOrNone(json) ? jsonToString(json) : ''),
  corner: orNone(goodsCorner),
  login_rule: orNone(
    record({ type: oneOf(['need_login', 'limit_login', 'no_need_login']), level: jsonToString, key: jsonToString }),
  ),
})
export type RecommendGoodsItem = RecordOf<typeof recommendGoodsItem>

const recommendFeedPage = defaultsUnlessSent(record({ list: listOf(recommendGoodsItem), mtime: jsonToInt }))
export type RecommendFeedPage = RecordOf<typeof recommendFeedPage>

const sendRecommendList = get<{ site_id: string; count: number; mtime?: number }, RecordOf<typeof recommendFeedPage>>(
  '/Page/getIndexRecommendListV1',
  recommendFeedPage,
)
/** `mtime` of one page leads to the next. `pay_src` says where the list is shown. */
export const pageGetIndexRecommendListV1 = (site_id: string, { mtime, pay_src }: { mtime?: number; pay_src: string }) =>
  sendRecommendList({ site_id, count: 20, ...(mtime !== undefined && { mtime }) }, { pay_src })

/** Items that others buy, on all sites. */
export const pageGetIndexRecommedList = get<{ page: 1; count: 20 }, RecommendGoodsItem[]>(
  '/Page/getIndexRecommedList',
  requiredList(listOf(recommendGoodsItem)),
)

export type { sendRecommendList }
