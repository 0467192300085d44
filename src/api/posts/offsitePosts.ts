import { changesOrder } from '../client/changes'
import {
  isSet,
  jsonToInt,
  jsonToString,
  listOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get } from '../client/request'
import { goodsListItem } from '../lists/goodsListItem'
import { ownPostsOnPage } from './reviews'

/** Platforms whose posts need a title: the name of the forum, or of a platform that isn't in the list. */
export const titledPlatforms = { forum: '4', other: '5' } as const

const platform = record({
  /** The code of the platform. */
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
  /** What the user has to heed in their post, in HTML. */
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
  /** Only for `titledPlatforms`. */
  title: string
  link: string
  /** The key of the uploaded screenshot that shows the post. */
  img: string
  src?: string
}
export const shareOrderCommitShareOrder = changesOrder<PostElsewhere>('/ShareOrder/commitShareOrder')

/** Whether the service has approved the post. */
export const offsiteStatus = { inReview: 1, approved: 2, refused: 3 } as const

export const shareOrderApplication = record({
  id: jsonToInt,
  order_sn: jsonToString,
  /** The address of the screenshot that shows the post. */
  img: jsonToString,
  status: oneOf(offsiteStatus),
  status_desc: jsonToString,
  created_at: jsonToString,
  /** Whether the service has chosen the post as one of the best. */
  is_featured: isSet,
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
