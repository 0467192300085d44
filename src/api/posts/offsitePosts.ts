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
  platform: jsonToString,
  name: jsonToString,
  explain: jsonToString,
  desc_img: jsonToString,
  example_img: jsonToString,
})
export type SharePlatform = RecordOf<typeof platform>

export const shareConfig = record({
  /** The rules for the post, in HTML. */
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
  /** Key of the uploaded screenshot of the post. */
  img: string
  src?: string
}
export const shareOrderCommitShareOrder = changesOrder<PostElsewhere>('/ShareOrder/commitShareOrder')

export const offsiteStatus = { inReview: 1, approved: 2, refused: 3 } as const

export const shareOrderApplication = record({
  id: jsonToInt,
  order_sn: jsonToString,
  /** URL of the screenshot of the post. */
  img: jsonToString,
  status: oneOf(offsiteStatus),
  status_desc: jsonToString,
  created_at: jsonToString,
  is_featured: isSet,
  refuse_reason_desc: jsonToString,
  remark: jsonToString,
  order_goods: orNone(goodsListItem),
})
/** A post on another platform that the user has submitted. */
export type ShareOrderApplication = RecordOf<typeof shareOrderApplication>

const getList = get<{ page: number; count: number }, ShareOrderApplication[]>(
  '/ShareOrder/getList',
  requiredList(listOf(shareOrderApplication)),
)
export const shareOrderGetList = (page: number) => getList({ page, count: ownPostsOnPage })

export type { getList }
