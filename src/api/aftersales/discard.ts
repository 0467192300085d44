import { defaultsUnlessSent, jsonToString, listOf, type RecordOf, record } from '../client/read'
import { get } from '../client/request'
import type { UploadedFile } from '../content/upload'
import { discardTypes, orderGoodsList } from '../orders/orderGoods'
import { readOrderStatus } from '../orders/status'

export const discardableOrder = record({
  order_sn: jsonToString,
  order_status: readOrderStatus,
  order_goods_list: orderGoodsList,
})
export type DiscardableOrder = RecordOf<typeof discardableOrder>

/** Price of photos of discarded goods, in yen per order. No operation returns it. */
export const discardPhotoPrice = 200

const discardGoodsList = defaultsUnlessSent(record({ order_list: listOf(discardableOrder) }))
export const orderGoodsGetDiscardOrderGoodsList = get<{ order_sn: string }, RecordOf<typeof discardGoodsList>>(
  '/OrderGoods/getDiscardOrderGoodsList',
  discardGoodsList,
)

/** If nothing would be discarded, the back end may send an empty response. */
const discardPrice = defaultsUnlessSent(record({ total_price_jp: jsonToString, description: jsonToString }))
export type DiscardPrice = RecordOf<typeof discardPrice>
/** `discard_data`: written by `discardFields`. */
export const orderGoodsGetDiscardPrice = get<{ order_sn: string; discard_data: object[] }, DiscardPrice>(
  '/OrderGoods/getDiscardPrice',
  discardPrice,
)

/** A whole item needs only its `count`. */
export interface PartDescription {
  desc: string
  count: number
  pictures: readonly UploadedFile[]
}

export interface DiscardApplication {
  order_sn: string
  order_goods_id: string
  /** True for the item itself, false for things that came with it, such as its box. */
  isWhole: boolean
  /** Whether to file the rest of the item with customs again. */
  needsFiling: boolean
  parts: readonly PartDescription[]
}

export const discardFields = ({ order_sn, order_goods_id, isWhole, needsFiling, parts }: DiscardApplication) => ({
  type: isWhole ? discardTypes.whole : discardTypes.parts,
  order_goods_id,
  order_sn,
  need_filing: needsFiling ? 1 : 0,
  discard_count: 0,
  mark_images: [],
  description_list: parts.map(({ desc, count, pictures }) => ({
    desc,
    count,
    mark_images: pictures.flatMap(({ key }) => key || []),
  })),
  content: isWhole ? '' : parts.map(({ desc }) => desc).join('；'),
})
