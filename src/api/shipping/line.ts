import {
  type CodeIn,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntList,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { goodsTag } from '../lists/goodsListItem'
import { shippingCharges } from '../orders/chargeRow'
import { couponOffer } from '../rewards/userCoupon'
import { filingModes, filingStatus } from './codes'

const attachedService = record({
  type: jsonToString,
  title: jsonToString,
  content: jsonToString,
  icon: jsonToString,
  desc: jsonToString,
  price_text: jsonToString,
  readonly: jsonToFlag,
  tips_error: jsonToString,
})
export type AttachedService = RecordOf<typeof attachedService>

/** A service for a parcel besides packing it: a stronger box, or soft filling. */
export const shippingService = record({
  type: jsonToString,
  code: jsonToString,
  item_type: oneOf(['reinforce', 'buffer_material', 'desc'], 'reinforce'),
  title: jsonToString,
  sub_title: jsonToString,
  sub_action: jsonToString,
  icon: jsonToString,
  content: jsonToString,
  desc: jsonToString,
  desc_rich: jsonToString,
  price_jp: jsonToInt,
  unit_price_jp: jsonToInt,
  price_text: jsonToString,
  origin_price_text: jsonToString,
  selected: jsonToFlag,
  /** The codes of the current choice. They are sent back unchanged. */
  selected_type: jsonToString,
  default_attach_selected: jsonToString,
  multiple: jsonToBool,
  readonly: jsonToBool,
  tips_error: jsonToString,
  qty: jsonToInt,
  min_qty: jsonToInt,
  qty_editable: jsonToFlag,
  /** Whether the description is expanded by default. Missing: only while the service is chosen. */
  isExpand: (json: unknown) => (typeof json === 'boolean' ? json : undefined),
  /** Whether the service is a gift, which is shown beside its title. */
  insurance_type: jsonToFlag,
  /** Columns of `content_list`. 0: three. */
  line_size: jsonToInt,
  content_list: orEmpty(listOf(record({ content: jsonToString, icon: jsonToString }))),
  attach_service: orEmpty(listOf(attachedService)),
  either_choose_reinforce_list: jsonToIntList,
})
export type ShippingService = RecordOf<typeof shippingService>

const port = record({
  title: jsonToString,
  subtitle: jsonToString,
  port_desc: jsonToString,
  icon: jsonToString,
  filing_status_tag: orNone(record({ text: jsonToString, bg_color: jsonToString, fg_color: jsonToString })),
})

const firstSelectTip = record({
  enable: jsonToFlag,
  /** The key under which the phone stores that it has shown the notice. */
  storage_key: jsonToString,
  title: jsonToString,
  content: jsonToString,
  confirm_text: jsonToString,
  cancel_text: jsonToString,
})

export const measuringStatus = { possible: 0, underWay: 1 } as const

/** Why no port accepts a parcel: its items are filed at different ports, or some at none. */
const filingErrors = ['filing_waring', 'filing_notfound'] as const
export type FilingError = CodeIn<typeof filingErrors>

const lineFields = {
  /** Code of the shipping method. */
  type: jsonToString,
  title: jsonToString,
  desc: jsonToString,
  /** Facts shown below the name, in HTML. */
  sub_title: jsonToString,
  tip: jsonToString,
  /** The note at the bottom of the method's card: HTML with sizes in rpx. */
  bottom_text: jsonToString,
  detail_action: jsonToString,
  tags: jsonToStringList,
  tags_v2: orEmpty(listOf(goodsTag)),

  /** If false, `msg` says why. */
  can_select: jsonToFlag,
  msg: jsonToString,
  err_no: oneOf(filingErrors),
  need_auth: jsonToBool,
  auth_msg: jsonToString,
  first_select_tip: orNone(firstSelectTip),
  /** Whether the method can't be used because other parcels to the same person are still at customs. */
  applying_order_max_num: jsonToBool,
  applying_msg: jsonToString,
  applying_consignee_list_idcard: jsonToStringList,
  applying_consignee_list_mobile_address: jsonToStringList,
  /** Only for a parcel that may be too large to travel by air. */
  air_large_volume_measure: orNone(record({ apply_status: oneOf(measuringStatus) })),

  can_apply_filing: jsonToFlag,
  filing_mode: oneOf(filingModes, filingModes.none),
  filing_status: oneOf(filingStatus),
  show_declare_info: jsonToFlag,

  /** The weight that is charged, in grams. */
  order_weight: jsonToString,
  zh_shipping_fee_jp: jsonToString,
  /** Price in yuan. */
  zh_shipping_fee: jsonToString,
  exchange_rate: jsonToString,
  origin_shipping_fee_jp: jsonToString,
  total_discount_jp: jsonToString,
  parcel_tax_fee_jp: jsonToString,
  charge_details: shippingCharges,
  can_insure: jsonToFlag,
  insure_fee_jp: jsonToString,
  insure_amount_jp: jsonToString,
  /** Price of having the parcel carried upstairs, in yen. 0: not offered. */
  show_climbing_fee_jp: jsonToInt,
  reinforce_info: orNone(shippingService),
  use_coupon: jsonToFlag,
  use_score: jsonToFlag,
  coupon_info: orNone(couponOffer),

  port_info: orNone(port),
}
const lineRecord = record(lineFields)

/** If it has ports, in `children`, the user chooses one of them. */
export type ShippingLine = RecordOf<typeof lineRecord> & { children: ShippingLine[] }

const shippingLine: Reader<ShippingLine> = (json) => ({
  ...lineRecord(json),
  children: orEmpty(shippingLines)((json as { children?: unknown }).children),
})
export const shippingLines: Reader<ShippingLine[]> = listOrMembersOf((json) => shippingLine(json))
