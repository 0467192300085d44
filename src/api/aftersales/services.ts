import { publishing, retryIfLost } from '../client/changes'
import {
  ifSent,
  jsonToFlag,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  listOrMembersOf,
  member,
  oneOf,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, orFail, sendApiRequest } from '../client/request'
import { orderGoodsList } from '../orders/orderGoods'

const offerFields = {
  order_goods_list: orderGoodsList,
  /** The weight of the order's goods, in grams. */
  order_info: record({ goods_weight: jsonToString }),
  /** What the user gets for the price of the service, in HTML. */
  service_tip: jsonToString,
  example_pic: jsonToString,
}

/** A service that the warehouse offers for an order, and the goods for which it can be had. */
export const serviceOffer = record(offerFields)
export type ServiceOffer = RecordOf<typeof serviceOffer>

export const photosOffer = record({
  ...offerFields,
  page_title: jsonToString,
  example_section_title: jsonToString,
  order_price_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  /** How many yuan one yen is. */
  exchange_rate: jsonToString,
  /** How the photos are paid, in words that show instead of the price in yuan. */
  pay_tip: jsonToString,
  apply_button_text: jsonToString,
})
type PhotosOffer = RecordOf<typeof photosOffer>

type OfOrder = { order_sn: string }
export const valueAddServiceOutgoingImageServicePreview = get<OfOrder, PhotosOffer>(
  '/ValueAddService/outgoingImageServicePreview',
  required(photosOffer),
)

/** Has a parcel photographed before it leaves the warehouse. Returns what the back end tells the user about that. */
export const valueAddServiceApplyOutgoingImage = publishing(
  'order',
  retryIfLost(async (params: OfOrder) => {
    const { data, msg } = await sendApiRequest('/ValueAddService/applyOutgoingImage', { method: 'POST', params })
    const message = jsonToObject(data)?.message
    return jsonToString(typeof message === 'string' ? message : msg)
  }),
)

/** What the order weighed before and weighs now, in grams. */
export const reweighStatus = record({
  original_weight: jsonToIntOrNone,
  new_weight: jsonToIntOrNone,
  picture_url: jsonToString,
  /** The result of the weighing in words, in HTML. */
  weight_status_desc: jsonToString,
})
export type ReweighStatus = RecordOf<typeof reweighStatus>
/** What came of weighing an order once more. */
export const valueAddServiceGetReweighStatus = orFail(
  '还没有称重结果',
  get<{ value_add_sn: string }, ReweighStatus | undefined>('/ValueAddService/getReweighStatus', ifSent(reweighStatus)),
)

export const servicePayment = record({
  service_name: jsonToString,
  /** Whether the order itself was paid, or a service for it. */
  type: oneOf(['order_pay', 'value_add']),
  service_fee_jp: jsonToString,
  balance_deduct_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  pay_time: jsonToString,
  refund_amount_rmb: jsonToString,
  refund_deduct_jp: jsonToString,
})
export type ServicePayment = RecordOf<typeof servicePayment>
/** All that was paid for an order and the services for it. */
export const orderGetValueAddServiceList = get<OfOrder, ServicePayment[]>(
  '/Order/getValueAddServiceList',
  listOrMembersOf(servicePayment),
)

const warehouseService = record({
  title: jsonToString,
  icon: jsonToString,
  /** Whether the service can be had now; `error_tips` says why not. */
  can_select: jsonToFlag,
  error_tips: jsonToString,
  /** The in-app link to the page of the service. */
  action: jsonToString,
})
export type WarehouseService = RecordOf<typeof warehouseService>
/** What the warehouse can do for an order. */
export const valueAddServiceGetOrderValueAddServiceList = get<OfOrder, WarehouseService[]>(
  '/ValueAddService/getOrderValueAddServiceList',
  member('value_add_list', listOrMembersOf(warehouseService)),
)
