import { orderAddress } from '../account/address'
import type { SubmittedOrder } from '../checkout/checkout'
import {
  jsonToBool,
  jsonToFlag,
  jsonToString,
  nonEmpty,
  orNone,
  type RecordOf,
  record,
  required,
  yesUnlessSent,
} from '../client/read'
import { get, omitUndefined, type Params, postQuietly } from '../client/request'
import { shippingCharges } from '../orders/chargeRow'
import { balanceDeduction, type PayParams, paymentMethodOptions, payParams } from '../payment/pay'
import { couponOffer } from '../rewards/userCoupon'
import { reminders } from './reminders'

const freightBill = record({
  /** The freight to pay, in yen and in yuan. */
  zh_shipping_fee_jp: nonEmpty(jsonToString),
  zh_shipping_fee: jsonToString,
  exchange_rate: jsonToString,
  charge_details: shippingCharges,
  /** The points that can be used, their value in yen, and whether they are used. */
  score: jsonToString,
  score_deduct_jp: jsonToString,
  use_score: jsonToFlag,
  allow_use_score: yesUnlessSent,
  use_coupon: jsonToFlag,
  coupon_info: orNone(couponOffer),
  user_balance_info: balanceDeduction,
})
export type FreightBill = RecordOf<typeof freightBill>

const expressPayInfo = record({
  order_sn: jsonToString,
  address: orNone(orderAddress),
  /** False while the user still has to confirm photos that they paid for. */
  order_goods_pic_confirm: jsonToBool,
  /** Whether the user pays the duty together with the freight. The app explains that after the payment. */
  popup_customs_agent: jsonToFlag,
  pay_type_list: paymentMethodOptions,
  express_info: required(freightBill),
  pre_shipment_reminder_list: reminders,
})
export type ExpressPayInfo = RecordOf<typeof expressPayInfo>

export type ShippingOptions = {
  order_sn: string
  /** Code of the shipping method or of its port. */
  type: string
  use_insure: boolean
  use_climbing: boolean
  /** Types of reinforcement, joined by commas. */
  reinforce_type?: string
}
/** Anything left out stays as the user chose it before. */
type PaymentParams = {
  pay_id: string
  use_balance_deduct: boolean
  use_score?: boolean
  use_coupon?: boolean
  use_coupon_id?: string
}

/** The declaration that uses the service's own data about the items. */
const usualDeclaration = [{ id: null, goods_name_en: 'default', goods_name: '使用默认商品信息', buy_count: '', price_jp: '' }]

type PriceParams = ShippingOptions & PaymentParams
const priceOperation = (path: string) =>
  get<PriceParams & { declare_info: object[]; force_request?: boolean }, ExpressPayInfo>(path, required(expressPayInfo))
const expressCheck = priceOperation('/Express/expressCheck')
const payInfo = priceOperation('/Express/expressPayInfo')
/**
 * Returns whether the order can be shipped like this, and the price. The back end may ask a question first: `answers` has the
 * parameters that the user's answer adds. Some shipping methods need no declaration.
 */
export const expressExpressCheck = ({ isDeclared, ...params }: PriceParams & { isDeclared: boolean }, answers: Params = {}) =>
  expressCheck(omitUndefined({ ...params, declare_info: isDeclared ? usualDeclaration : [], ...answers }))
/** Returns the price after the user has changed how they pay. Here the back end asks no questions. */
export const expressExpressPayInfo = (params: PriceParams, answers: Params = {}) =>
  payInfo(omitUndefined({ ...params, declare_info: usualDeclaration, force_request: true, ...answers }))

const payExpress = postQuietly<PriceParams, PayParams | undefined>('/Pay/payExpress', payParams)
export const payPayExpress = (params: PriceParams) => payExpress(omitUndefined(params))

type ParcelParams = Omit<ShippingOptions, 'use_climbing'> & Omit<PaymentParams, 'use_balance_deduct'>
const getOrderParcelInfo = get<ParcelParams, SubmittedOrder>(
  '/Express/getOrderParcelInfo',
  required(record({ order_sn: jsonToString, id: jsonToString })),
)
/** Returns the number and id of the freight that a friend is asked to pay. */
export const expressGetOrderParcelInfo = (params: ParcelParams) => getOrderParcelInfo(omitUndefined(params))

export type { expressCheck, payInfo }
