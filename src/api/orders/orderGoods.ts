import { goodsListItemFields } from '../lists/goodsListItem'
import { jsonToBool, jsonToInt, jsonToString, listOf, listOrMembersOf, orNone, type RecordOf, record } from '../road/read'

/** What an order tells of the goods itself. */
const orderGoodsSummary = record({
  ...goodsListItemFields,
  shop_id: jsonToString,
  /** 1 for what nobody used before. */
  is_new: jsonToInt,
  user_large_choice: jsonToInt,
  /** Goes into a common purchase with other orders, and then cannot be photographed or packed. */
  purchase_together: jsonToBool,
})

export const goodsServices = record({
  /** All of them in one line. */
  value_add_text: jsonToString,
  value_add_list: listOrMembersOf(record({ service_type: jsonToInt })),
})

/** The goods of an order that is being made, of one in a list, and of a parcel. */
const orderGoodsLine = record({
  /** The line's own number. In a checkout from the cart, that of the cart. */
  id: jsonToString,
  pid: jsonToString,
  site_id: jsonToString,
  order_goods_id: jsonToString,
  pname: jsonToString,
  price_jp: jsonToString,
  buy_count: jsonToInt,
  /** The services chosen for it; 0 for none. */
  pic_type: jsonToInt,
  packaging_type: jsonToInt,
  insurance_type: jsonToInt,
  authenticate_type: jsonToInt,
  pay_src: jsonToString,
  goods: orNone(orderGoodsSummary),
  value_add_service: orNone(goodsServices),
})
export type OrderGoodsLine = RecordOf<typeof orderGoodsLine>
export const orderGoodsLines = listOf(orderGoodsLine)
