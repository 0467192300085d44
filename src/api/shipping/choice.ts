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
/** One of the orders that travel together. */
export type SubOrder = RecordOf<typeof subOrder>

/** How far a parcel is that the warehouse packs before the user pays the freight. */
export const packingStatus = { waiting: 1, packed: 2 } as const

export const logisticsChoice = record({
  order_sn: jsonToString,
  /** False while photos that the user has paid for wait for an answer. */
  order_goods_pic_confirm: jsonToBool,
  /** What the goods cost, in yen. */
  pay_amount_jp: jsonToInt,
  /** The weights of the goods and of their package, in grams. */
  goods_weight: jsonToString,
  package_weight: jsonToString,
  /** 1 where the parcel is paid by its size. The next two weights are in kilograms then, and the volume in cubic metres. */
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
/** The ways home for an order, each with its price. */
export type LogisticsChoice = RecordOf<typeof logisticsChoice>

type ChoiceAsked = {
  order_sn: string
  use_insure: boolean
  /** What each line's parcel is to be reinforced with, in JSON. */
  reinforce?: string
  use_climbing: boolean
  package_method?: string
  /** What customs are told, in JSON. Left out for orders that were merged just now. */
  declare_info?: string
}
/** The declaration of a user who leaves it to the service what customs are told. */
export const nothingDeclared = JSON.stringify([
  { id: null, goods_name_en: null, goods_name: null, buy_count: null, price_jp: null },
])
const getOrderInfoByOrderSn = get<ChoiceAsked, LogisticsChoice>('/Express/getOrderInfoByOrderSn', required(logisticsChoice))
export const expressGetOrderInfoByOrderSn = (asked: ChoiceAsked) => getOrderInfoByOrderSn(omitUndefined(asked))

/** The `type` of the method by which a parcel is packed before the user pays the freight. */
export const prePackage = 'pre_package'
const packingMethod = record({ type: jsonToString, title: jsonToString, description: jsonToString })
export type PackingMethod = RecordOf<typeof packingMethod>
/** Whether a parcel is paid first or packed first. */
export const expressGetPackageMethod = get<{ order_sn: string }, PackingMethod[]>(
  '/Express/getPackageMethod',
  member('package_list', listOrMembersOf(packingMethod)),
)

const declaredGoods = listOf(record({ goods_name_en: jsonToString, buy_count: jsonToIntOrNone, price: jsonToIntOrNone }))
/** What customs are told of each item. */
export type DeclaredGoods = ReturnType<typeof declaredGoods>

const declaration = defaultsUnlessSent(record({ total_order_price_jp: jsonToIntOrNone, order_goods_list: declaredGoods }))
export type Declaration = RecordOf<typeof declaration>
const getOrderDeclareInfo = get<{ order_sn: string; is_ex: '1' }, Declaration>('/Express/getOrderDeclareInfo', declaration)
export const expressGetOrderDeclareInfo = ({ order_sn }: { order_sn: string }) => getOrderDeclareInfo({ order_sn, is_ex: '1' })
/** Answers names for goods that the declaration doesn't name yet. */
export const expressRealTimeClassify = get<{ order_sn: string }, DeclaredGoods>('/Express/realTimeClassify', declaredGoods)

/** Has the warehouse measure a parcel that may be too large to travel by air. */
export const expressApplyAirLargeVolumeMeasure = changesOrder('/Express/applyAirLargeVolumeMeasure')

type PackFirst = { order_sn: string; express_type: string; reinforce_type: string }
export const expressGetPrePackagePreShipmentReminderList = get<PackFirst, ShippingReminder[]>(
  '/Express/getPrePackagePreShipmentReminderList',
  member('pre_shipment_reminder_list', reminders),
)
/** Has a parcel packed before the user pays its freight. */
export const expressApplyPrePackageService = changesOrder<
  PackFirst & { use_insure: boolean; use_score: boolean; use_coupon: boolean; use_coupon_id: string }
>('/Express/applyPrePackageService')
