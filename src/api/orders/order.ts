import { orderAddress } from '../account/address'
import { creditSecondInfo } from '../checkout/checkout'
import {
  ifSent,
  isSet,
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  listOf,
  listOrMembersOf,
  oneOf,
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
import { orderTypes, readOrderStatus } from './status'

const detailPanel = record({
  key: jsonToString,
  title: jsonToString,
  collapsible: yesUnlessSent,
  default_show_count: withDefault(jsonToIntOrNone, 6),
  header_action: orNone(record({ value: jsonToString })),
  items: chargeRows,
})
export type OrderDetailPanel = RecordOf<typeof detailPanel>

export const stepStatus = { toCome: 0, done: 1, now: 2 } as const
export const customsStatus = { toCome: 0, cleared: 1, underWay: 2 } as const

const customs = record({
  logistics_tips: orNone(
    record({ list: orEmpty(listOf(record({ title: jsonToString, status: oneOf(stepStatus, stepStatus.toCome) }))) }),
  ),
  customs_info: orNone(
    record({
      title: jsonToString,
      action: jsonToString,
      /** One of `customsStatus`. Any other number above 0 also means that the parcel has reached customs. */
      customs_status: jsonToInt,
      parcel_tax_fee_jp: jsonToString,
      list: chargeRows,
    }),
  ),
  service_list: orNone(
    record({
      title: jsonToString,
      action: jsonToString,
      /** `status`: whether the service has done this. */
      list: orEmpty(listOf(record({ name: jsonToString, status: jsonToFlag }))),
    }),
  ),
})

export const serviceStatus = { underWay: 1, done: 2 } as const

const serviceProgress = record({
  /** One of `serviceTypes`, or any other number. */
  service_type: jsonToInt,
  /** In HTML. */
  service_name: jsonToString,
  service_status_desc: jsonToString,
  action: jsonToString,
  value_add_sn: jsonToString,
  has_img_cnt: jsonToInt,
  total_img_cnt: jsonToInt,
  progress_desc: jsonToString,
  progress_status: oneOf(serviceStatus),
})
export type ServiceProgress = RecordOf<typeof serviceProgress>

/** Whether the user pays the freight together with the items, or separately. */
export const payModels = { together: 1, apart: 2 } as const
export const largeStatus = { asked: 1, accepted: 3 } as const

/** Amounts are in yen unless noted. */
const orderFields = {
  id: jsonToString,
  order_sn: jsonToString,
  order_status: readOrderStatus,
  status_desc: jsonToString,
  /** One of `orderHolds`. */
  status: jsonToString,
  order_type: oneOf(orderTypes),
  order_pay_model: oneOf(payModels),
  top_tips_desc: jsonToString,

  user_can_refund: jsonToBool,
  /** From when the user can have the order refunded, in seconds since 1970. */
  refund_remain_time: jsonToInt,
  show_countdown: jsonToBool,
  /** Until when the order can be paid, or stored for free, in seconds since 1970. */
  deadline: jsonToInt,
  can_friend_payment: jsonToBool,
  can_comment: jsonToBool,
  can_share_order: jsonToFlag,
  show_value_add_btn: jsonToBool,
  can_combine_order: jsonToBool,
  can_undo_combine: jsonToFlag,
  can_choose_express: jsonToFlag,
  can_priority_purchase: jsonToBool,
  can_apply_tax_certificate: jsonToBool,
  /** Whether the parcel is waiting at customs for the user's documents. */
  need_customs_info: jsonToBool,
  /** Whether the parcel is waiting until another one to the same person has cleared customs. */
  declare_delay_status: isSet,
  /** Whether the user must decide about buying such a large item. */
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
  total_tax_fee_jp: jsonToString,
  goods_ask_jp: jsonToInt,
  authenticate_jp: jsonToInt,
  value_add_service_list: orEmpty(listOf(record({ id: jsonToInt, service_name: jsonToString, service_fee: jsonToString }))),
  pay_amount_jp: jsonToString,
  /** Paid amount, in yuan. `refund_amount` is in yuan, too. */
  pay_amount: jsonToString,
  refund_amount: jsonToString,

  purchase_info: orNone(record({ purchase_sn: jsonToString, goods_weight: jsonToString })),
  order_change: orEmpty(listOf(record({ created_at: jsonToString, note: jsonToString }))),
  value_add_service_check_empty: orEmpty(listOf(serviceProgress)),

  /** Weights of the items and of their package, in grams. */
  goods_weight: jsonToString,
  package_weight: jsonToString,
  large_status: oneOf(largeStatus),
  show_vol_weight: jsonToFlag,
  /** Weights in kilograms, volume in cubic metres. */
  weight: jsonToString,
  vol_weight: jsonToString,
  volume: jsonToString,
  combine_service_fee_jp: jsonToString,
  express_diff_price_jp: jsonToString,
  express_diff_price_info: orNone(expressDiffPriceInfo),
  parcel_info: orNone(parcelInfo),
  shipping_way: jsonToString,
  express_no: jsonToString,
  express_info: orNone(expressInfo),
  /** The number on the parcel's seal. */
  safety_buckle: jsonToString,
  sunshine_customs: orNone(customs),
  tax_certificate_info: orNone(record({ status_desc: jsonToString, certificate: jsonToPictures })),

  /** A picture with a link, shown once. */
  pop: orNone(record({ flag: jsonToFlag, img: jsonToString, scale: jsonToDouble, action: jsonToString })),
  detail_panels: orEmpty(listOf(detailPanel)),
}

export const childOrder = record({ ...orderFields, goods_list: orderGoodsList })
export type ChildOrder = RecordOf<typeof childOrder>

export const order = record({ ...orderFields, child_order_list: orEmpty(listOf(childOrder)) })
export type Order = RecordOf<typeof order>

export const orderOrNone = ifSent(order)

/** Whether the order can use the shipping method for which all items must be filed as trade. */
export const tradeFiling = { possible: 2 } as const

const combinableOrder = record({
  ...orderFields,
  child_order_list: orEmpty(listOf(childOrder)),
  selected: jsonToBool,
  bc_filing_status: oneOf(tradeFiling),
})
export type CombinableOrder = RecordOf<typeof combinableOrder>
export const combinableOrders = listOrMembersOf(combinableOrder)
