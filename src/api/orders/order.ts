import { orderAddress } from '../account/address'
import { creditSecondInfo } from '../checkout/checkout'
import {
  ifSent,
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToIntOrZero,
  jsonToPictures,
  jsonToString,
  jsonToStringOrEmpty,
  listOf,
  listOrMembersOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  withDefault,
  yesUnlessSent,
} from '../client/read'
import { goodsTag } from '../lists/goodsListItem'
import { chargeRows } from './chargeRow'
import { orderGoodsList } from './orderGoods'
import { expressDiffPriceInfo, expressInfo, parcelInfo } from './parcel'
import { readOrderStatus } from './status'

/** A part of the page that the back end makes up: rows under a title. */
const detailPanel = record({
  key: jsonToString,
  title: jsonToString,
  /** Whether the section can be folded: it can unless the back end says otherwise. */
  collapsible: yesUnlessSent,
  /** How many rows show while it is folded. */
  default_show_count: withDefault(jsonToIntOrNone, 6),
  header_action: orNone(record({ value: jsonToString })),
  items: chargeRows,
})
export type OrderDetailPanel = RecordOf<typeof detailPanel>

const customs = record({
  /** The steps of the way through the customs: 1 done, 2 now. */
  logistics_tips: orNone(record({ list: orEmpty(listOf(record({ title: jsonToString, status: jsonToInt }))) })),
  customs_info: orNone(
    record({
      title: jsonToString,
      action: jsonToString,
      customs_status: jsonToInt,
      parcel_tax_fee_jp: jsonToString,
      list: chargeRows,
    }),
  ),
  service_list: orNone(
    record({
      title: jsonToString,
      action: jsonToString,
      list: orEmpty(listOf(record({ name: jsonToString, status: jsonToInt }))),
    }),
  ),
})

/** A service that the warehouse does for the order: its name, how far it is, and the page that tells more. */
const serviceProgress = record({
  service_type: jsonToInt,
  /** The name of the service, in HTML. */
  service_name: jsonToString,
  service_status_desc: jsonToString,
  action: jsonToStringOrEmpty,
  value_add_sn: jsonToString,
  has_img_cnt: jsonToIntOrZero,
  total_img_cnt: jsonToIntOrZero,
  progress_desc: jsonToStringOrEmpty,
  /** 2 once the service is done. */
  progress_status: jsonToIntOrZero,
})
export type ServiceProgress = RecordOf<typeof serviceProgress>

/** An order with all that there is to know of it. Amounts are in yen, unless they say something else. */
const orderFields = {
  id: jsonToString,
  order_sn: jsonToString,
  order_status: readOrderStatus,
  status_desc: jsonToString,
  /** What the warehouse is doing with the order just now: "0" for nothing, "9" once the order was merged into another one. */
  status: jsonToString,
  /** 20 for an order that was merged from others. */
  order_type: jsonToInt,
  /** 2 where the user pays the freight apart from the goods. */
  order_pay_model: jsonToInt,
  top_tips_desc: jsonToString,

  user_can_refund: jsonToBool,
  /** The moment from which the user can have the order paid back, in seconds since 1970. */
  refund_remain_time: jsonToInt,
  show_countdown: jsonToBool,
  /** The moment until which the order can be paid or stored for free, in seconds since 1970. */
  deadline: jsonToIntOrZero,
  can_friend_payment: jsonToBool,
  can_comment: jsonToBool,
  can_share_order: jsonToFlag,
  show_value_add_btn: jsonToBool,
  can_combine_order: jsonToBool,
  can_undo_combine: jsonToFlag,
  can_choose_express: jsonToFlag,
  can_priority_purchase: jsonToBool,
  can_apply_tax_certificate: jsonToBool,
  /** The parcel waits at the customs for papers of the user's. */
  need_customs_info: jsonToBool,
  /** 1 while the parcel waits for another one to the same person to pass the customs. */
  declare_delay_status: jsonToInt,
  /** The user is asked whether so large a goods is to be bought. */
  large_confirm_purchase: jsonToFlag,
  show_warehouse_video: jsonToBool,
  warehouse_video_action: jsonToString,
  isPrePackageCompleted: jsonToBool,
  purchase_credit_second_info: orNone(creditSecondInfo),

  address: orNone(orderAddress),
  shop: orNone(record({ site_id: jsonToString, name: jsonToString })),
  goods_count: jsonToInt,
  buy_goods_count: jsonToIntOrNone,
  order_goods_list: orderGoodsList,
  tags_v2: orEmpty(listOf(goodsTag)),
  auction_info: orNone(record({ auction_id: jsonToString })),

  pay_time: jsonToString,
  exchange_rate: jsonToString,
  order_price_jp: jsonToString,
  pre_tax_price_jp: jsonToString,
  final_price_jp: jsonToString,
  service_fee_jp: jsonToString,
  jp_shipping_fee_jp: jsonToString,
  trafficker_fee_jp: jsonToString,
  coupon_service_fee_jp: jsonToString,
  balance_deduct_jp: jsonToString,
  total_tax_fee_jp: jsonToStringOrEmpty,
  goods_ask_jp: jsonToInt,
  authenticate_jp: jsonToInt,
  value_add_service_list: orEmpty(listOf(record({ id: jsonToInt, service_name: jsonToString, service_fee: jsonToString }))),
  pay_amount_jp: jsonToString,
  /** What the user has paid, in yuan. `refund_amount` is in yuan, too. */
  pay_amount: jsonToString,
  refund_amount: jsonToString,

  purchase_info: orNone(record({ purchase_sn: jsonToString, goods_weight: jsonToString })),
  order_change: orEmpty(listOf(record({ created_at: jsonToString, note: jsonToString }))),
  value_add_service_check_empty: orEmpty(listOf(serviceProgress)),

  /** The weights of the goods and of their package, in grams. */
  goods_weight: jsonToStringOrEmpty,
  package_weight: jsonToStringOrEmpty,
  large_status: jsonToInt,
  show_vol_weight: jsonToFlag,
  /** The weights of the parcel in kilograms, and its volume in cubic metres. */
  weight: jsonToStringOrEmpty,
  vol_weight: jsonToStringOrEmpty,
  volume: jsonToStringOrEmpty,
  combine_service_fee_jp: jsonToString,
  express_diff_price_jp: jsonToString,
  express_diff_price_info: orNone(expressDiffPriceInfo),
  parcel_info: orNone(parcelInfo),
  shipping_way: jsonToStringOrEmpty,
  express_no: jsonToStringOrEmpty,
  express_info: orNone(expressInfo),
  /** The number on the seal of the parcel. */
  safety_buckle: jsonToString,
  sunshine_customs: orNone(customs),
  tax_certificate_info: orNone(record({ status_desc: jsonToString, certificate: jsonToPictures })),

  /** A picture to be shown once, with a link. */
  pop: orNone(record({ flag: jsonToFlag, img: jsonToString, scale: jsonToDouble, action: jsonToString })),
  detail_panels: orEmpty(listOf(detailPanel)),
}

export const childOrder = record({ ...orderFields, goods_list: orderGoodsList })
/** An order that was merged into another one, or split from it. */
export type ChildOrder = RecordOf<typeof childOrder>

export const order = record({ ...orderFields, child_order_list: orEmpty(listOf(childOrder)) })
export type Order = RecordOf<typeof order>

/** Reads an order. Answers nothing where the back end knows no order with this number. */
export const orderOrNone = ifSent(order)

const combinableOrder = record({
  ...orderFields,
  child_order_list: orEmpty(listOf(childOrder)),
  /** Whether the user has ticked the order to be merged with others. */
  selected: jsonToBool,
  /** 2 where the order may travel by the line for which all goods have to be filed as trade. */
  bc_filing_status: jsonToInt,
})
export type CombinableOrder = RecordOf<typeof combinableOrder>
export const combinableOrders = listOrMembersOf(combinableOrder)
