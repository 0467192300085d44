import { appEvents } from '../road/events'
import {
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToObject,
  jsonToString,
  listOf,
  listOrMembersOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../road/read'
import { get, nothing, postQuietly } from '../road/request'

const payFields = record({
  /** The payment's own number, of the many that an order may see. */
  out_trade_id: jsonToString,
  /** Nothing is left to pay, as when the balance covered it all. */
  pay_success: jsonToBool,
  pay_status: jsonToString,
  /** What WeChat wants to know. */
  appId: jsonToString,
  partnerId: jsonToString,
  prepayId: jsonToString,
  package: jsonToString,
  nonceStr: jsonToString,
  timeStamp: jsonToString,
  sign: jsonToString,
  /** Where Alipay is paid. */
  approval_url: jsonToString,
})
export type PayParams = Omit<RecordOf<typeof payFields>, 'pay_status'>

/** What each operation that begins a payment answers. The app hands it to the payment app. */
export const payParams: Reader<PayParams | undefined> = orNone((json) => {
  const { pay_status, ...params } = payFields(json)
  return { ...params, pay_success: params.pay_success || pay_status === 'success' }
})

const paymentMethodOption = record({
  pay_id: jsonToString,
  /** "wechat", "alipay" or "friend". */
  pay_type: jsonToString,
  title: jsonToString,
  icon: jsonToString,
  /** What the back end proposes. */
  selected: jsonToFlag,
})
/** A way to pay. */
export type PaymentMethodOption = RecordOf<typeof paymentMethodOption>
/** The `pay_type_list` of every checkout. */
export const paymentMethodOptions = orEmpty(listOf(paymentMethodOption))

/** Some payments write the balance with decimals, as in "12800.00". */
const wholeYen: Reader<number> = (json) => Math.trunc(jsonToDouble(json))

/** What the user's balance can do for a payment. */
export const balanceDeduction = record({
  /** The whole balance, and the part of it that can pay here, in yen. */
  total_amount: wholeYen,
  can_deduct_jp: wholeYen,
  show_user_balance: jsonToFlag,
  /** The amounts already count it. */
  use_balance_deduct: jsonToFlag,
  /** Which fees it can pay, and up to how much. */
  trans_discount_items: orEmpty(listOrMembersOf(record({ name: jsonToString, discount_amount: jsonToString }))),
  max_discount_amount: jsonToInt,
  /** In HTML. */
  tips: jsonToString,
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

/** Whether it is paid. */
export const orderCheckOrderPayment = get<PaymentQuestion, boolean>('/Order/checkOrderPayment', (json) =>
  jsonToBool(jsonToObject(json)?.pay_status),
)

/** Whether something is paid by now: by one payment, or however that came about. If so, pages about its order hear of it. */
export async function isPaid({ order_sn = '', out_trade_id = '', pay_type = 'order' }: Partial<PaymentQuestion>) {
  const isThere = await orderCheckOrderPayment({ order_sn, out_trade_id, pay_type })
  if (isThere && order_sn) appEvents.publish('order', [order_sn])
  return isThere
}

/** Whether an order, or what `pay_type` names of it, is paid by now. */
export const isOrderPaid = (order_sn: string, pay_type = 'order') => isPaid({ order_sn, pay_type })

export const payCancelPay = postQuietly<PaymentQuestion, void>('/Pay/cancelPay', nothing)
export const payCancelPayValueAddServicePic = postQuietly<{ out_trade_id: string }, void>(
  '/Pay/cancelPayValueAddServicePic',
  nothing,
)
