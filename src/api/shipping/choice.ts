import { orderAddress } from '../account/address'
import { changesOrder } from '../client/changes'
import {
  defaultsUnlessSent,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  listOrMembersOf,
  member,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, omitUndefined } from '../client/request'
import { orderedGoodsList } from '../lists/goodsListItem'
import { shippingLines } from './line'
import { reminders, type ShippingReminder } from './reminders'

const subOrder = record({
  order_price_jp: jsonToString,
  goods_count: jsonToInt,
  shop_name: jsonToString,
  order_goods_list: orEmpty(orderedGoodsList),
})
export type SubOrder = RecordOf<typeof subOrder>

export const packingStatus = { waiting: 1, packed: 2 } as const

export const logisticsChoice = record({
  order_sn: jsonToString,
  /** False while photos that the user has paid for wait for their answer. */
  order_goods_pic_confirm: jsonToBool,
  /** Price of the items, in yen. */
  pay_amount_jp: jsonToInt,
  /** Weights of the items and of their package, in grams. */
  goods_weight: jsonToString,
  package_weight: jsonToString,
  /**
   * Whether the freight depends on the parcel's size. Then the next two weights are in kilograms, and the volume in cubic metres.
   */
  show_vol_weight: jsonToFlag,
  weight: jsonToString,
  vol_weight: jsonToString,
  volume: jsonToString,
  customer_service: jsonToBool,
  order_address: orNone(orderAddress),
  express_list: shippingLines,
  sub_orders: orEmpty(listOrMembersOf(subOrder)),
  /** Only for a parcel that is packed before the user pays the freight. */
  pre_package_service: orNone(record({ service_sn: jsonToString, status: oneOf(packingStatus), use_insure: jsonToFlag })),
})
export type LogisticsChoice = RecordOf<typeof logisticsChoice>

type ChoiceParams = {
  order_sn: string
  use_insure: boolean
  /** The reinforcement for each shipping method. */
  reinforce?: object
  use_climbing: boolean
  package_method?: string
  /** The customs declaration. Left out for orders that were merged just now. */
  declare_info?: object[]
}
/** The declaration of a user who leaves it to the service. */
export const nothingDeclared = [{ id: null, goods_name_en: null, goods_name: null, buy_count: null, price_jp: null }]
const getOrderInfoByOrderSn = get<ChoiceParams, LogisticsChoice>('/Express/getOrderInfoByOrderSn', required(logisticsChoice))
export const expressGetOrderInfoByOrderSn = (params: ChoiceParams) => getOrderInfoByOrderSn(omitUndefined(params))

/** The `type` of packing a parcel before the user pays the freight. */
export const prePackage = 'pre_package'
const packingMethod = record({ type: jsonToString, title: jsonToString, description: jsonToString })
export type PackingMethod = RecordOf<typeof packingMethod>
/** Returns whether the parcel can be paid first, packed first, or either. */
export const expressGetPackageMethod = get<{ order_sn: string }, PackingMethod[]>(
  '/Express/getPackageMethod',
  member('package_list', listOrMembersOf(packingMethod)),
)

/** Orders worth more, in yen, must be declared with care, for a fee. */
export const declaringFeeFrom = 200_000

const declaredGoods = listOf(record({ goods_name_en: jsonToString, buy_count: jsonToIntOrNone, price: jsonToIntOrNone }))
export type DeclaredGoods = ReturnType<typeof declaredGoods>

const declaration = defaultsUnlessSent(record({ total_order_price_jp: jsonToIntOrNone, order_goods_list: declaredGoods }))
export type Declaration = RecordOf<typeof declaration>
const getOrderDeclareInfo = get<{ order_sn: string; is_ex: '1' }, Declaration>('/Express/getOrderDeclareInfo', declaration)
export const expressGetOrderDeclareInfo = ({ order_sn }: { order_sn: string }) => getOrderDeclareInfo({ order_sn, is_ex: '1' })
/** Returns names for items that the declaration doesn't name yet. */
export const expressRealTimeClassify = get<{ order_sn: string }, DeclaredGoods>('/Express/realTimeClassify', declaredGoods)

export const expressApplyAirLargeVolumeMeasure = changesOrder('/Express/applyAirLargeVolumeMeasure')

type PackFirstParams = { order_sn: string; express_type: string; reinforce_type: string }
export const expressGetPrePackagePreShipmentReminderList = get<PackFirstParams, ShippingReminder[]>(
  '/Express/getPrePackagePreShipmentReminderList',
  member('pre_shipment_reminder_list', reminders),
)
export const expressApplyPrePackageService = changesOrder<
  PackFirstParams & { use_insure: boolean; use_score: boolean; use_coupon: boolean; use_coupon_id: string }
>('/Express/applyPrePackageService')
