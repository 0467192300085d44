import { type ServiceOffer, serviceOffer } from '../aftersales/services'
import {
  jsonToObject,
  jsonToString,
  listOrMembersOf,
  nonEmpty,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, postQuietly } from '../client/request'
import { balanceDeduction, type PayParams, paymentMethodOptions, payParams } from './pay'

const feeFields = record({ title: jsonToString, price_jp: jsonToString, field: jsonToString })

/** The fee of a service. `field` names the member that has the service's code. */
const serviceFee = (json: unknown) => {
  const { title, price_jp, field } = feeFields(json)
  return { title, price_jp, service: jsonToString(jsonToObject(json)?.[field]) }
}

const dueFields = {
  pay_amount_jp: nonEmpty(jsonToString),
  pay_amount_rmb: jsonToString,
  /** Yuan per yen. */
  exchange_rate: jsonToString,
  pay_type_list: paymentMethodOptions,
  user_balance_info: orNone(balanceDeduction),
  service_list: orEmpty(listOrMembersOf(serviceFee)),
}
export const paymentDue = record(dueFields)
export type PaymentDue = RecordOf<typeof paymentDue>

const readDue = required(paymentDue)
/** Services can always be paid from the balance, which is 0 if the back end doesn't send it. */
const servicesDueFields = { ...dueFields, user_balance_info: balanceDeduction }
const readServicesDue = required(record(servicesDueFields))

type OrderQuestion = { order_sn: string; pay_id: string }
export const payGetPayTypeListByOrderSn = get<OrderQuestion, PaymentDue>('/Pay/getPayTypeListByOrderSn', readDue)
export const freePurchaseRealOrderCheck = get<OrderQuestion, PaymentDue>('/FreePurchase/realOrderCheck', readDue)

/**
 * A payment whose page the back end describes under the name `scene`. `params`: the data that the scene needs, and how the user
 * pays.
 */
type Scene = { scene: string; params: object }
export const unifiedPayOrderCheck = postQuietly<Scene, PaymentDue>('/UnifiedPay/orderCheck', readDue)
export const unifiedPayPay = postQuietly<Scene, PayParams | undefined>('/UnifiedPay/pay', payParams)

/** Services for an item of an existing order. */
type GoodsServices = { order_goods_id: string; vas_options: object }
export const valueAddServiceOrderCheck = get<GoodsServices & { use_balance_deduct: boolean }, PaymentDue>(
  '/ValueAddService/orderCheck',
  readServicesDue,
)
export const payPayValueAddServicePic = postQuietly<
  GoodsServices & { order_sn: string; pay_id: string; use_balance_deduct?: 1 },
  PayParams | undefined
>('/Pay/payValueAddServicePic', payParams)

type ReweighOffer = PaymentDue & ServiceOffer
/** Reads the offer even without a price, since the price is requested again before the user pays. */
const offeredPrice = required(record({ ...servicesDueFields, pay_amount_jp: jsonToString }))
export const reweighOffer = (json: unknown): ReweighOffer => ({ ...offeredPrice(json), ...serviceOffer(json) })
export const valueAddServiceReweighServicePreview = get<{ order_sn: string; use_balance_deduct: boolean }, ReweighOffer>(
  '/ValueAddService/reweighServicePreview',
  reweighOffer,
)
/** `service_type`: codes of the services, joined by commas. */
export const valueAddServicePayValueAddService = postQuietly<
  { order_sn: string; pay_id: string; service_type: string; use_balance_deduct?: 1 },
  PayParams | undefined
>('/ValueAddService/payValueAddService', payParams)
