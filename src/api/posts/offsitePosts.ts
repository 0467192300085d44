import { goodsListItem } from '../lists/goodsListItem'
import { changesOrder } from '../road/changes'
import { jsonToInt, jsonToString, listOf, orNone, type RecordOf, record, required, requiredList } from '../road/read'
import { get } from '../road/request'
import { ownPostsOnPage } from './reviews'

const platform = record({
  /** Its code. */
  platform: jsonToString,
  name: jsonToString,
  explain: jsonToString,
  /** Pictures: what goes with the explanation, and a good post there. */
  desc_img: jsonToString,
  example_img: jsonToString,
})
/** Where one can tell of an order. */
export type SharePlatform = RecordOf<typeof platform>

export const shareConfig = record({
  /** What to mind, in HTML. */
  attention: jsonToString,
  platform_list: listOf(platform),
})
export type ShareConfig = RecordOf<typeof shareConfig>

const getShareConfig = get<{ order_sn: string; src?: string }, ShareConfig>('/ShareOrder/getShareConfig', required(shareConfig))
export const shareOrderGetShareConfig = ({ order_sn = '', src }: { order_sn?: string; src?: string }) =>
  getShareConfig({ order_sn, ...(src && { src }) })

type PostElsewhere = {
  order_sn: string
  platform: string
  /** The forum, or the platform where it is none of the list. */
  title: string
  link: string
  /** The key of the picture that shows it. */
  img: string
  src?: string
}
export const shareOrderCommitShareOrder = changesOrder<PostElsewhere>('/ShareOrder/commitShareOrder')

export const shareOrderApplication = record({
  id: jsonToInt,
  order_sn: jsonToString,
  /** The address of its picture. */
  img: jsonToString,
  /** 1 under review, 2 approved, 3 refused. */
  status: jsonToInt,
  status_desc: jsonToString,
  created_at: jsonToString,
  /** Above 0 for one that the service likes best. */
  is_featured: jsonToInt,
  refuse_reason_desc: jsonToString,
  remark: jsonToString,
  order_goods: orNone(goodsListItem),
})
/** A post elsewhere that the user has handed in. */
export type ShareOrderApplication = RecordOf<typeof shareOrderApplication>

const getList = get<{ page: number; count: number }, ShareOrderApplication[]>(
  '/ShareOrder/getList',
  requiredList(listOf(shareOrderApplication)),
)
export const shareOrderGetList = (page: number) => getList({ page, count: ownPostsOnPage })

export type { getList }
