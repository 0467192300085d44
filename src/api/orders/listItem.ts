import {
  defaultsUnlessSent,
  isSet,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { orderGoodsLines } from './orderGoods'
import { orderTypes, readOrderStatus } from './status'

export const orderListItem = record({
  id: jsonToString,
  order_sn: jsonToString,
  order_status: readOrderStatus,
  /** The order's state in words. Lists show only the part after the last "|". */
  status_desc: jsonToString,
  order_type: oneOf(orderTypes),
  /** One of `orderHolds`. Some back ends leave it out of lists. */
  status: jsonToString,
  created_at: jsonToString,
  sort_time: jsonToString,
  site_id: jsonToString,
  goods_list: orderGoodsLines,
  goods_count: jsonToInt,
  pay_amount_jp: jsonToString,
  net_shipping_fee_jp: jsonToString,
  /** Price of messages to sellers, in yen. */
  goods_ask_jp: jsonToInt,

  show_countdown: jsonToBool,
  /** Until when the order can be paid, or stored for free, in seconds since 1970. */
  deadline: jsonToInt,
  user_can_refund: jsonToBool,
  can_friend_payment: jsonToBool,
  can_combine_order: jsonToBool,
  can_undo_combine: jsonToFlag,
  can_choose_express: jsonToFlag,
  can_comment: jsonToBool,
  can_share_order: jsonToFlag,
  can_priority_purchase: jsonToBool,
  /** Whether the user can still order photos of the items. */
  enable_buy_value_add_pic: isSet,
  large_confirm_purchase: jsonToFlag,
  declare_delay_status: isSet,
  need_customs_info: jsonToBool,
  show_warehouse_video: jsonToBool,
  warehouse_video_action: jsonToString,

  bottom_tips_desc: jsonToString,
  btn_map: orNone(record({ choose_express_btn_text: jsonToString })),
  /** Weight of the order when it arrived at the warehouse and when it left, in grams. */
  goods_weight: jsonToString,
  outgoing_weight: jsonToString,
  shipping_time: jsonToString,
  /** The parcel's latest tracking event. */
  express_info: orNone(record({ id: jsonToString, time: jsonToString, info: jsonToString })),
})
export type OrderListItem = RecordOf<typeof orderListItem>

/** The ways to sort the list of orders, sent only with its first page. Without options, the list can't be sorted. */
const sortMeta = record({
  current: jsonToString,
  default: jsonToString,
  options: orEmpty(listOf(record({ key: jsonToString, label: jsonToString }))),
})
export type OrderSorting = RecordOf<typeof sortMeta>

export const orderListPage = defaultsUnlessSent(record({ list: listOf(orderListItem), sort_meta: sortMeta }))
export type OrderListPage = RecordOf<typeof orderListPage>
