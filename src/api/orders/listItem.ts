import {
  defaultsUnlessSent,
  isSet,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../road/read'
import { orderGoodsLines } from './orderGoods'
import { readOrderStatus } from './status'

/** An order as lists show it. */
export const orderListItem = record({
  id: jsonToString,
  order_sn: jsonToString,
  order_status: readOrderStatus,
  /** What follows the last "|" is shown. */
  status_desc: jsonToString,
  /** 20 for an order made of others. */
  order_type: jsonToInt,
  /** What is being done with the order. Not every back end tells lists. */
  status: jsonToString,
  created_at: jsonToString,
  /** What the list is sorted by. */
  sort_time: jsonToString,
  site_id: jsonToString,
  goods_list: orderGoodsLines,
  goods_count: jsonToInt,
  /** What the order comes to, in yen. */
  pay_amount_jp: jsonToString,
  net_shipping_fee_jp: jsonToString,
  /** What messages to sellers have cost, in yen. */
  goods_ask_jp: jsonToInt,

  show_countdown: jsonToBool,
  /** In seconds since 1970. */
  deadline: jsonToInt,
  user_can_refund: jsonToBool,
  can_friend_payment: jsonToBool,
  can_combine_order: jsonToBool,
  can_undo_combine: jsonToFlag,
  can_choose_express: jsonToFlag,
  can_comment: jsonToBool,
  can_share_order: jsonToFlag,
  can_priority_purchase: jsonToBool,
  /** Photos can still be added. */
  enable_buy_value_add_pic: isSet,
  large_confirm_purchase: jsonToFlag,
  declare_delay_status: jsonToInt,
  need_customs_info: jsonToBool,
  show_warehouse_video: jsonToBool,
  warehouse_video_action: jsonToString,

  bottom_tips_desc: jsonToString,
  btn_map: orNone(record({ choose_express_btn_text: jsonToString })),
  /** In grams: as it came into the warehouse, and as it left. */
  goods_weight: jsonToString,
  outgoing_weight: jsonToString,
  shipping_time: jsonToString,
  /** The last that is known of its way. */
  express_info: orNone(record({ id: jsonToString, time: jsonToString, info: jsonToString })),
})
export type OrderListItem = RecordOf<typeof orderListItem>

/** How the list can be sorted. The first page tells; without options there is no choice. */
const sortMeta = record({
  current: jsonToString,
  default: jsonToString,
  options: orEmpty(listOf(record({ key: jsonToString, label: jsonToString }))),
})
export type OrderSorting = RecordOf<typeof sortMeta>

export const orderListPage = defaultsUnlessSent(record({ list: listOf(orderListItem), sort_meta: sortMeta }))
export type OrderListPage = RecordOf<typeof orderListPage>
