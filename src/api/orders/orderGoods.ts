import { eachKind } from '../checkout/serviceKinds'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { goodsTag, orderedGoodsFields } from '../lists/goodsListItem'

const orderGoodsSummary = record({
  ...orderedGoodsFields,
  shop_id: jsonToString,
  is_new: jsonToFlag,
  /** The user's answer to whether the item is large: one of `largeChoices`. The services on offer depend on it. */
  user_large_choice: jsonToIntOrNone,
  /**
   * Whether the service buys this item together with those of other orders. Then it can't be photographed or packed specially.
   */
  purchase_together: jsonToBool,
})

export const goodsServices = record({
  /** All services chosen for the item in one line, in HTML. */
  value_add_text: jsonToString,
  value_add_list: orEmpty(listOrMembersOf(record({ service_type: jsonToInt }))),
})

const lineFields = {
  pid: jsonToString,
  site_id: jsonToString,
  /** Identifies this item of the order in all requests to the warehouse. */
  order_goods_id: jsonToString,
  pname: jsonToString,
  price_jp: jsonToString,
  buy_count: jsonToInt,
  presale_time: jsonToString,
  /** The code of the chosen service of each kind. 0: none. */
  ...eachKind(() => jsonToInt),
  pay_src: jsonToString,
  goods: orNone(orderGoodsSummary),
  value_add_service: orNone(goodsServices),
}

export const countPieces = (lines: readonly { buy_count: number }[]) => lines.reduce((sum, { buy_count }) => sum + buy_count, 0)

/** An item in a checkout, in a list of orders or in a parcel. */
const orderGoodsLine = record({
  ...lineFields,
  /** Number of this item in its order. In a checkout from the cart, the number of the cart's entry. */
  id: jsonToString,
})
export type OrderGoodsLine = RecordOf<typeof orderGoodsLine>
export const orderGoodsLines = orEmpty(listOf(orderGoodsLine))

const photoService = record({
  pic_count: jsonToInt,
  upload_pic_count: jsonToInt,
  img_updated_at: jsonToString,
  /** Whether the user has seen the photos and found nothing wrong. */
  confirm: jsonToBool,
  status_desc: jsonToString,
  service_type: jsonToInt,
})

/** Services of the warehouse. `serviceKinds.ts` has more codes, and the back end also sends others. */
export const serviceTypes = { forGoods: 0, authenticating: 5, weighing: 8, photos: 15, discarding: 16, splitting: 17 } as const

/** Whether the warehouse found nothing wrong, or waits for the user's decision. */
export const checkStatus = { fine: 1, waits: 2 } as const

const entryCheck = record({
  check_status_desc: jsonToString,
  check_status: oneOf(checkStatus),
  action: jsonToString,
  service_type: jsonToInt,
  pic_info: orNone(photoService),
  /** Until when the user can answer the question, in seconds since 1970. */
  end_time: jsonToInt,
})
export type EntryCheck = RecordOf<typeof entryCheck>

/** What is discarded: whole pieces of an item, or parts such as its box. */
export const discardTypes = { whole: 1, parts: 2 } as const

const discard = record({
  id: jsonToInt,
  type: oneOf(discardTypes),
  status_desc: jsonToString,
  content: jsonToString,
  discard_count: jsonToInt,
  description_list: orEmpty(listOf(record({ desc: jsonToString, count: jsonToInt, mark_images: jsonToPictures }))),
})
export type Discard = RecordOf<typeof discard>

export const orderGoods = record({
  ...lineFields,
  /** Price without fees, shown instead of `price_jp` where only the item's own price matters. */
  goods_price_jp: jsonToString,
  pimg: jsonToString,
  /** The chosen colour, size and so on. */
  spu_str: jsonToString,
  tags: jsonToStringList,
  tags_v2: orEmpty(listOf(goodsTag)),
  entry_check_status_list: orEmpty(listOf(entryCheck)),
  stockout_info: jsonToString,
  discard_history: orEmpty(listOf(discard)),
  result_photos_per_order: jsonToPictures,
  pic_info: orNone(photoService),
  others: orNone(record({ pimgs: orEmpty(listOf(record({ image_url: jsonToString }))) })),
})
export type OrderGoods = RecordOf<typeof orderGoods>
export const orderGoodsList = orEmpty(listOf(orderGoods))

type Line = OrderGoods | OrderGoodsLine

/** The item in a line of an order, without marks such as "sold out", which are about buying it now. */
export const goodsOf = (line: Line) => {
  const { pid = '', site_id = '', pname = '', pimg = '', img_sign, org_seller_id } = line.goods ?? {}
  return {
    pid: pid || line.pid,
    site_id: site_id || line.site_id,
    pname: pname || line.pname,
    pimg: pimg || ('pimg' in line ? line.pimg : ''),
    img_sign,
    org_seller_id,
  }
}

export const goodsWithTags = (line: OrderGoods) => {
  const { goods, pname, pimg, site_id, spu_str, tags_v2, tags } = line
  const discount = tags.length && !tags_v2.length ? goods?.discount : ''
  return { ...goodsOf(line), action: goods?.action, pname, pimg, site_id, spu_str, tags_v2, tags, discount }
}
