import { eachKind } from '../checkout/serviceKinds'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToIntOrZero,
  jsonToPictures,
  jsonToString,
  jsonToStringList,
  jsonToStringOrEmpty,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { goodsTag, orderedGoodsFields } from '../lists/goodsListItem'

/** What an order tells of the goods itself. */
const orderGoodsSummary = record({
  ...orderedGoodsFields,
  shop_id: jsonToString,
  /** Whether the item is new, and not second-hand. */
  is_new: jsonToFlag,
  /** What the user has answered when they were asked whether they want so large an item. The services on offer go by it. */
  user_large_choice: jsonToIntOrNone,
  /** The service buys this item together with those of other orders. It can't be photographed or packed specially then. */
  purchase_together: jsonToBool,
})

export const goodsServices = record({
  /** All services that are chosen for the goods in one line, in HTML. */
  value_add_text: jsonToString,
  value_add_list: orEmpty(listOrMembersOf(record({ service_type: jsonToInt }))),
})

/** What each list of an order's goods tells of them. */
const lineFields = {
  pid: jsonToString,
  site_id: jsonToString,
  /** The number by which all requests to the warehouse name this item of the order. */
  order_goods_id: jsonToStringOrEmpty,
  pname: jsonToString,
  price_jp: jsonToString,
  buy_count: jsonToInt,
  /** The code of the chosen service of each kind; 0 where none is chosen. */
  ...eachKind(() => jsonToInt),
  pay_src: jsonToStringOrEmpty,
  goods: orNone(orderGoodsSummary),
  value_add_service: orNone(goodsServices),
}

/** Counts the pieces of all given goods of an order. */
export const piecesIn = (lines: readonly { buy_count: number }[]) => lines.reduce((sum, { buy_count }) => sum + buy_count, 0)

/** An item in a checkout, in a list of orders or in a parcel. */
const orderGoodsLine = record({
  ...lineFields,
  /** The number of this item within its order. In a checkout from the cart it is the number of the cart's entry. */
  id: jsonToString,
})
export type OrderGoodsLine = RecordOf<typeof orderGoodsLine>
export const orderGoodsLines = orEmpty(listOf(orderGoodsLine))

const photoService = record({
  pic_count: jsonToInt,
  upload_pic_count: jsonToInt,
  img_updated_at: jsonToStringOrEmpty,
  /** The user has seen the photos and found nothing wrong. */
  confirm: jsonToBool,
  status_desc: jsonToStringOrEmpty,
  service_type: jsonToIntOrZero,
})

/** Services of the warehouse. `serviceKinds.ts` has more codes, and the back end adds others by itself. */
export const serviceTypes = { forGoods: 0, authenticating: 5, weighing: 8, photos: 15, discarding: 16, splitting: 17 } as const

/** Whether what the warehouse has found is fine, or waits for the user's decision. */
export const checkStatus = { fine: 1, waits: 2 } as const

const entryCheck = record({
  check_status_desc: jsonToString,
  check_status: oneOf(checkStatus),
  /** The in-app link that opens when the user taps the check. */
  action: jsonToStringOrEmpty,
  service_type: jsonToInt,
  pic_info: orNone(photoService),
  /** The moment until which the question can be answered, in seconds since 1970. */
  end_time: jsonToIntOrZero,
})
export type EntryCheck = RecordOf<typeof entryCheck>

/** What is thrown away: whole pieces of an item, or parts such as its box. */
export const discardTypes = { whole: 1, parts: 2 } as const

const discard = record({
  id: jsonToInt,
  type: oneOf(discardTypes),
  status_desc: jsonToString,
  content: jsonToStringOrEmpty,
  discard_count: jsonToInt,
  description_list: orEmpty(listOf(record({ desc: jsonToString, count: jsonToInt, mark_images: jsonToPictures }))),
})
/** Something that the warehouse has thrown away for the user, or is asked to. */
export type Discard = RecordOf<typeof discard>

/** One item of an order, with all that the warehouse did with it. */
export const orderGoods = record({
  ...lineFields,
  /** The price of the goods without fees. Pages show it instead of `price_jp` where they speak of the goods alone. */
  goods_price_jp: jsonToString,
  pimg: jsonToString,
  /** The colour, size and the like that the user has chosen. */
  spu_str: jsonToString,
  tags: jsonToStringList,
  tags_v2: orEmpty(listOf(goodsTag)),
  presale_time: jsonToStringOrEmpty,
  entry_check_status_list: orEmpty(listOf(entryCheck)),
  stockout_info: jsonToString,
  discard_history: orEmpty(listOf(discard)),
  result_photos_per_order: jsonToPictures,
  pic_info: orNone(photoService),
  others: orNone(record({ pimgs: orEmpty(listOf(record({ image_url: jsonToString }))) })),
})
export type OrderGoods = RecordOf<typeof orderGoods>
export const orderGoodsList = orEmpty(listOf(orderGoods))
