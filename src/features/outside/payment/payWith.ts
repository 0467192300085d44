import { type PaymentKind, type PayParams, payPayOrder } from '~/api/pay'
import { appEvents } from '~/stores/events'
import { messageOf, showLoadingOverlay } from '~/ui/feedback/feedback'
import { type PaymentResult, paymentResult } from './PaymentResult'

export interface Payment {
  kind: PaymentKind
  /** The `pay_type` of the chosen way to pay. WeChat when left out. */
  channel?: string
  order_sn?: string
}

/**
 * Pays whatever is to be paid. `request` is the operation that begins the payment, already under way:
 * `payWith(userBalanceRecharge({ charge_amount, pay_id }), { kind: 'recharge', channel: option.pay_type })`.
 * It never fails, and leaves the result's message to the caller to show.
 */
export async function payWith(request: Promise<PayParams | undefined>, payment: Payment): Promise<PaymentResult> {
  // It covers this app before and after the visit to the payment app, not that one.
  const closeOverlay = showLoadingOverlay()
  const result = await request.then(
    (params) => handOver(params, payment).catch((error) => paymentResult('sdkError', params, messageOf(error))),
    (error) => paymentResult('serverError', undefined, messageOf(error)),
  )
  closeOverlay()
  if (result.kind === 'succeed' && changesOrder[payment.kind]) appEvents.publish('order', payment.order_sn)
  return result
}

const changesOrder: Partial<Record<PaymentKind, boolean>> = { order: true, value_add: true }

async function handOver(params: PayParams | undefined, payment: Payment) {
  if (!params) return paymentResult('sdkError')
  // A top-up is money that comes from outside, whatever the back end says.
  if (params.pay_success && payment.kind !== 'recharge') return paymentResult('succeed', params)
  if (payment.channel === 'friend') return paymentResult('sdkError', params, '未支持的支付方式')
  const { payByAlipayLink, payByWeChat } = await import('./payers')
  return payment.channel === 'alipay' ? payByAlipayLink(params, payment) : payByWeChat(params)
}

/** Pays an order that exists already. */
export const payOrderWithChannel = ({ order_sn, pay_id, channel }: { order_sn: string; pay_id: string; channel?: string }) =>
  payWith(payPayOrder({ order_sn, pay_id }), { kind: 'order', order_sn, channel })
