import { changesOrder } from '../client/changes'
import { jsonToInt, jsonToString, listOf, orNone, type RecordOf, record, required, requiredList } from '../client/read'
import { get } from '../client/request'
import { goodsListItem } from '../lists/goodsListItem'
import { ownPostsOnPage } from './reviews'

const platform = record({
  /** The code of the platform, by which requests name it. */
  platform: jsonToString,
  name: jsonToString,
  explain: jsonToString,
  /** Two pictures: one that explains the platform, and an example of a good post there. */
  desc_img: jsonToString,
  example_img: jsonToString,
})
/** Another platform on which the user can write about an order, and be rewarded for it. */
export type SharePlatform = RecordOf<typeof platform>

export const shareConfig = record({
  /** What the user has to heed in his post, in HTML. */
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
  /** The name of the platform, or of the forum that the user has typed where the platform isn't in the list. */
  title: string
  link: string
  /** The key of the uploaded screenshot that shows the post. */
  img: string
  src?: string
}
export const shareOrderCommitShareOrder = changesOrder<PostElsewhere>('/ShareOrder/commitShareOrder')

export const shareOrderApplication = record({
  id: jsonToInt,
  order_sn: jsonToString,
  /** The address of the screenshot that shows the post. */
  img: jsonToString,
  /** Whether the service has approved the post: 1 under review, 2 approved, 3 refused. */
  status: jsonToInt,
  status_desc: jsonToString,
  created_at: jsonToString,
  /** Above 0 for a post that the service has chosen as one of the best. */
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
