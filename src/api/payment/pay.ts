import { appEvents } from '../client/events'
import {
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToIntOrZero,
  jsonToObject,
  jsonToString,
  jsonToStringOrEmpty,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { get, noContent, postQuietly } from '../client/request'

const payFields = record({
  /** The number of this payment. One order may have several, such as those that were broken off. */
  out_trade_id: jsonToString,
  /** Whether nothing is left to pay, for example because the balance covered it all. */
  pay_success: jsonToBool,
  pay_status: jsonToStringOrEmpty,
  /** The parameters that WeChat needs for the payment. */
  appId: jsonToStringOrEmpty,
  partnerId: jsonToStringOrEmpty,
  prepayId: jsonToStringOrEmpty,
  package: jsonToStringOrEmpty,
  nonceStr: jsonToStringOrEmpty,
  timeStamp: jsonToStringOrEmpty,
  sign: jsonToStringOrEmpty,
  /** The address at which the user pays by Alipay. */
  approval_url: jsonToStringOrEmpty,
})
export type PayParams = Omit<RecordOf<typeof payFields>, 'pay_status'>

/** What an operation answers that begins a payment. The app hands it on to WeChat or Alipay. */
export const payParams: Reader<PayParams | undefined> = orNone((json) => {
  const { pay_status, ...params } = payFields(json)
  return { ...params, pay_success: params.pay_success || pay_status === 'success' }
})

/** Who receives a payment: an app, or a friend who is asked to pay. */
export const payer = oneOf(['wechat', 'alipay', 'friend'], 'wechat')
export type Payer = RecordOf<typeof payer>

const paymentMethodOption = record({
  pay_id: jsonToString,
  pay_type: payer,
  title: jsonToString,
  icon: jsonToString,
  /** 1 for the way to pay that the back end proposes. */
  selected: jsonToFlag,
})
export type PaymentMethodOption = RecordOf<typeof paymentMethodOption>
/** The `pay_type_list` of every checkout. */
export const paymentMethodOptions = orEmpty(listOf(paymentMethodOption))

/** Reads an amount in whole yen. Some payments write the balance with decimals, as in "12800.00". */
const wholeYen: Reader<number> = (json) => Math.trunc(jsonToDouble(json))

/** What the user's balance can do for a payment. */
export const balanceDeduction = record({
  /** The user's whole balance, and the part of it that they can use for this payment, in yen. */
  total_amount: wholeYen,
  can_deduct_jp: wholeYen,
  show_user_balance: jsonToFlag,
  /** 1 where the amounts to pay are already reduced by the balance. */
  use_balance_deduct: jsonToFlag,
  /** The fees that the balance can pay, and the most that it pays of each. */
  trans_discount_items: orEmpty(listOrMembersOf(record({ name: jsonToString, discount_amount: jsonToString }))),
  max_discount_amount: jsonToIntOrZero,
  /** What the balance can be used for, in HTML. */
  tips: jsonToStringOrEmpty,
})
export type BalanceDeduction = RecordOf<typeof balanceDeduction>

/** What a payment is for. */
export type PaymentKind = 'order' | 'express' | 'value_add' | 'recharge'

interface PaymentQuestion extends Record<string, string> {
  order_sn: string
  out_trade_id: string
  pay_type: string
}

export const payPayOrder = postQuietly<{ order_sn: string; pay_id: string }, PayParams | undefined>('/Pay/payOrder', payParams)

/** Asks whether a payment has arrived. */
export const orderCheckOrderPayment = get<PaymentQuestion, boolean>('/Order/checkOrderPayment', (json) =>
  jsonToBool(jsonToObject(json)?.pay_status),
)

/** Asks whether something is paid: by one certain payment, or by any. If it is, the pages that show its order are told. */
export async function isPaid({ order_sn = '', out_trade_id = '', pay_type = 'order' }: Partial<PaymentQuestion>) {
  const isThere = await orderCheckOrderPayment({ order_sn, out_trade_id, pay_type })
  if (isThere && order_sn) appEvents.publish('order', [order_sn])
  return isThere
}

/** Asks whether an order is paid, or that part of it that `pay_type` names, such as its freight. */
export const isOrderPaid = (order_sn: string, pay_type = 'order') => isPaid({ order_sn, pay_type })

export const payCancelPay = postQuietly<PaymentQuestion, void>('/Pay/cancelPay', noContent)
export const payCancelPayValueAddServicePic = postQuietly<{ out_trade_id: string }, void>(
  '/Pay/cancelPayValueAddServicePic',
  noContent,
)
