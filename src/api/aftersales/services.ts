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
  /** `goods_weight` is in grams. */
  order_info: record({ goods_weight: jsonToString }),
  /** In HTML. */
  service_tip: jsonToString,
  example_pic: jsonToString,
}

export const serviceOffer = record(offerFields)
export type ServiceOffer = RecordOf<typeof serviceOffer>

export const photosOffer = record({
  ...offerFields,
  page_title: jsonToString,
  example_section_title: jsonToString,
  order_price_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  /** Yuan per yen. */
  exchange_rate: jsonToString,
  /** Says how the photos are paid for. Shown instead of the price in yuan. */
  pay_tip: jsonToString,
  apply_button_text: jsonToString,
})
type PhotosOffer = RecordOf<typeof photosOffer>

type OrderParams = { order_sn: string }
export const valueAddServiceOutgoingImageServicePreview = get<OrderParams, PhotosOffer>(
  '/ValueAddService/outgoingImageServicePreview',
  required(photosOffer),
)

/** Orders photos of a parcel before it leaves the warehouse. Returns the back end's message to the user. */
export const valueAddServiceApplyOutgoingImage = publishing(
  'order',
  retryIfLost(async (params: OrderParams) => {
    const { data, msg } = await sendApiRequest('/ValueAddService/applyOutgoingImage', { method: 'POST', params })
    const message = jsonToObject(data)?.message
    return jsonToString(typeof message === 'string' ? message : msg)
  }),
)

/** Weights are in grams. */
export const reweighStatus = record({
  original_weight: jsonToIntOrNone,
  new_weight: jsonToIntOrNone,
  picture_url: jsonToString,
  /** In HTML. */
  weight_status_desc: jsonToString,
})
export type ReweighStatus = RecordOf<typeof reweighStatus>
export const valueAddServiceGetReweighStatus = orFail(
  '还没有称重结果',
  get<{ value_add_sn: string }, ReweighStatus | undefined>('/ValueAddService/getReweighStatus', ifSent(reweighStatus)),
)

export const servicePayment = record({
  service_name: jsonToString,
  /** `order_pay`: the order itself. `value_add`: a service for it. */
  type: oneOf(['order_pay', 'value_add']),
  service_fee_jp: jsonToString,
  balance_deduct_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  pay_time: jsonToString,
  refund_amount_rmb: jsonToString,
  refund_deduct_jp: jsonToString,
})
export type ServicePayment = RecordOf<typeof servicePayment>
export const orderGetValueAddServiceList = get<OrderParams, ServicePayment[]>(
  '/Order/getValueAddServiceList',
  listOrMembersOf(servicePayment),
)

const warehouseService = record({
  title: jsonToString,
  icon: jsonToString,
  /** If false, `error_tips` says why. */
  can_select: jsonToFlag,
  error_tips: jsonToString,
  action: jsonToString,
})
export type WarehouseService = RecordOf<typeof warehouseService>
export const valueAddServiceGetOrderValueAddServiceList = get<OrderParams, WarehouseService[]>(
  '/ValueAddService/getOrderValueAddServiceList',
  member('value_add_list', listOrMembersOf(warehouseService)),
)
