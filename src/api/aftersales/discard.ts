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
/** An order in the warehouse, with what can be thrown away of it. */
export type DiscardableOrder = RecordOf<typeof discardableOrder>

/** What photos of thrown-away goods cost for each order, in yen. No operation answers it. */
export const discardPhotoPrice = 200

const discardGoodsList = defaultsUnlessSent(record({ order_list: listOf(discardableOrder) }))
export const orderGoodsGetDiscardOrderGoodsList = get<{ order_sn: string }, RecordOf<typeof discardGoodsList>>(
  '/OrderGoods/getDiscardOrderGoodsList',
  discardGoodsList,
)

/** `description` says in words what would be thrown away. Where that is nothing, the back end may leave out all of it. */
const discardPrice = defaultsUnlessSent(record({ total_price_jp: jsonToString, description: jsonToString }))
export type DiscardPrice = RecordOf<typeof discardPrice>
/** `discard_data`: what is to go, in JSON, as `discardFields` writes it. */
export const orderGoodsGetDiscardPrice = get<{ order_sn: string; discard_data: string }, DiscardPrice>(
  '/OrderGoods/getDiscardPrice',
  discardPrice,
)

/** A thing that the user wants thrown away, with photos on which it can be seen. Whole goods need only their `count`. */
export interface DiscardedThing {
  desc: string
  count: number
  pictures: readonly UploadedFile[]
}

/** What the user wants thrown away of one item. */
export interface DiscardApplication {
  order_sn: string
  order_goods_id: string
  /** True for the goods itself, false for things that came with it, such as its box. */
  isWhole: boolean
  /** Whether customs shall look right away at what is left of the goods. */
  needsFiling: boolean
  things: readonly DiscardedThing[]
}

export const discardFields = ({ order_sn, order_goods_id, isWhole, needsFiling, things }: DiscardApplication) => ({
  type: isWhole ? discardTypes.whole : discardTypes.parts,
  order_goods_id,
  order_sn,
  need_filing: needsFiling ? 1 : 0,
  discard_count: 0,
  mark_images: [],
  description_list: things.map(({ desc, count, pictures }) => ({
    desc,
    count,
    mark_images: pictures.flatMap(({ key }) => key || []),
  })),
  content: isWhole ? '' : things.map(({ desc }) => desc).join('；'),
})
