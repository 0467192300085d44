import { appEvents } from '../client/events'
import {
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToObject,
  jsonToString,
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
  /** Number of this payment. An order may have several, such as cancelled ones. */
  out_trade_id: jsonToString,
  /** Whether nothing is left to pay, for example because the balance covered everything. */
  pay_success: jsonToBool,
  pay_status: jsonToString,
  /** Parameters for a payment with WeChat. */
  appId: jsonToString,
  partnerId: jsonToString,
  prepayId: jsonToString,
  package: jsonToString,
  nonceStr: jsonToString,
  timeStamp: jsonToString,
  sign: jsonToString,
  /** URL for a payment with Alipay. */
  approval_url: jsonToString,
})
export type PayParams = Omit<RecordOf<typeof payFields>, 'pay_status'>

/** The response of all operations that start a payment. The app passes it on to WeChat or Alipay. */
export const payParams: Reader<PayParams | undefined> = orNone((json) => {
  const { pay_status, ...params } = payFields(json)
  return { ...params, pay_success: params.pay_success || pay_status === 'success' }
})

export const payer = oneOf(['wechat', 'alipay', 'friend'], 'wechat')
export type Payer = RecordOf<typeof payer>

const paymentMethodOption = record({
  pay_id: jsonToString,
  pay_type: payer,
  title: jsonToString,
  icon: jsonToString,
  selected: jsonToFlag,
})
export type PaymentMethodOption = RecordOf<typeof paymentMethodOption>
export const paymentMethodOptions = orEmpty(listOf(paymentMethodOption))

/** Some payments write the balance with decimals, as in "12800.00". */
const wholeYen: Reader<number> = (json) => Math.trunc(jsonToDouble(json))

export const balanceDeduction = record({
  /** The user's whole balance, and the part that they can use for this payment, in yen. */
  total_amount: wholeYen,
  can_deduct_jp: wholeYen,
  show_user_balance: jsonToFlag,
  /** Whether the amounts to pay are already reduced by the balance. */
  use_balance_deduct: jsonToFlag,
  /** The fees that the balance can pay, and their total. */
  trans_discount_items: orEmpty(listOrMembersOf(record({ name: jsonToString, discount_amount: jsonToString }))),
  max_discount_amount: jsonToInt,
  /** What the balance can be used for, in HTML. */
  tips: jsonToString,
})
export type BalanceDeduction = RecordOf<typeof balanceDeduction>

export type PaymentKind = 'order' | 'express' | 'value_add' | 'recharge'

interface PaymentQuestion extends Record<string, string> {
  order_sn: string
  out_trade_id: string
  pay_type: string
}

export const payPayOrder = postQuietly<{ order_sn: string; pay_id: string }, PayParams | undefined>('/Pay/payOrder', payParams)

export const orderCheckOrderPayment = get<PaymentQuestion, boolean>('/Order/checkOrderPayment', (json) =>
  jsonToBool(jsonToObject(json)?.pay_status),
)

export async function checkPaid({ order_sn = '', out_trade_id = '', pay_type = 'order' }: Partial<PaymentQuestion>) {
  const isThere = await orderCheckOrderPayment({ order_sn, out_trade_id, pay_type })
  console.debug(`[CheckPay] ${isThere}`)
  if (isThere && order_sn) appEvents.publish('order', [order_sn])
  return isThere
}

/** `pay_type` can name a part of the order, such as its freight. */
export const checkOrderPaid = (order_sn: string, pay_type = 'order') => checkPaid({ order_sn, pay_type })

export const payCancelPay = postQuietly<PaymentQuestion, void>('/Pay/cancelPay', noContent)
export const payCancelPayValueAddServicePic = postQuietly<{ out_trade_id: string }, void>(
  '/Pay/cancelPayValueAddServicePic',
  noContent,
)
