import { type PaymentMethodOption, type PayParams, payPayOrder } from '~/api/payment/pay'
import { appEvents } from '~/api/road/events'
import { mayHaveArrived } from '~/api/road/request'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showLoadingOverlay, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { holdQueueUntil } from '~/ui/feedback/queue'
import { askWhetherPaid } from './askWhetherPaid'
import {
  type BegunPayment,
  begunPaymentFor,
  callOff,
  forgetPaymentFor,
  hasArrived,
  keepBegunPayment,
  type PaidThing,
} from './begunPayments'
import { type PaymentResult, paymentResult } from './PaymentResult'

export interface Payment extends PaidThing {
  /** The operation that begins the payment. */
  begin: (pay_id: string) => Promise<PayParams | undefined>
  /** Confirms to users who call the payment off that nothing was paid. For services of the warehouse that is always said. */
  confirmsCancelling?: boolean
  /** What the user reads once it is paid, where that isn't said as for an order. */
  paidText?: string
}

let isPaying = false

/**
 * Pays whatever is to be paid, tells the user what became of it, and answers whether it is paid:
 * `await payWith(method, { kind: 'recharge', begin: (pay_id) => userBalanceRecharge({ charge_amount, pay_id }) })`.
 * Nothing is paid twice. A second tap does nothing, and an earlier payment for the same thing is settled before another one begins.
 */
export async function payWith(method: PaymentMethodOption | undefined, payment: Payment) {
  if (isPaying) return false
  isPaying = true
  try {
    const paid = payOnce(method, payment)
    holdQueueUntil(paid)
    return await paid
  } finally {
    isPaying = false
  }
}

/** Pays an order that exists already. Its page says that it is paid, so nothing else does unless it is given words for that. */
export const payOrder = (
  order_sn: string,
  method?: PaymentMethodOption,
  words: Pick<Payment, 'confirmsCancelling' | 'paidText'> = {},
) => payWith(method, { kind: 'order', order_sn, paidText: '', ...words, begin: (pay_id) => payPayOrder({ order_sn, pay_id }) })

async function payOnce(method: PaymentMethodOption | undefined, payment: Payment) {
  const earlier = begunPaymentFor(payment)
  const wasPaid = earlier ? await withLoading(async () => (await hasArrived(earlier)) || callOff(earlier)) : false
  // As long as nobody knows what became of the earlier payment, no other one may begin.
  if (wasPaid === undefined) return false
  if (earlier && wasPaid) {
    // Without its number, the back end can't tell a service's payment from those for other services of the order.
    const isSure = isPaidOnce(payment) || earlier.out_trade_id !== ''
    if (isSure) finish(payment)
    if (!(await wantsAnother(payment, isSure))) return isSure
  }
  const visit = await visitPaymentApp(method, payment)
  const isPaid = await hasPaid(payment, visit)
  if (isPaid) finish(payment)
  return isPaid
}

function finish(payment: Payment) {
  forgetPaymentFor(payment)
  tellPages(payment)
}

const tellPages = ({ order_sn }: Payment) => order_sn && appEvents.publish('order', [order_sn])

const sayPaid = ({ paidText = '支付成功！' }: Payment) => showToastMessage(paidText)

/** An order and its freight are paid once. Of all else one may want more. */
const isPaidOnce = ({ kind }: Payment) => kind === 'order' || kind === 'express'

async function wantsAnother(payment: Payment, isSure: boolean) {
  if (isPaidOnce(payment)) {
    sayPaid(payment)
    return false
  }
  const title = isSure ? '上一笔付款已到账' : '上一笔付款可能已到账'
  return showConfirmDialog({ title, content: '还要再付一笔吗？', confirmText: '继续支付' })
}

interface Visit extends PaymentResult {
  /** Left out where no payment app was reached. */
  begun?: BegunPayment
}

async function visitPaymentApp(method: PaymentMethodOption | undefined, payment: Payment): Promise<Visit> {
  // The loading box covers this app before and after the visit to the payment app.
  const closeOverlay = showLoadingOverlay()
  try {
    const params = await payment.begin(method?.pay_id ?? '')
    return await handOver(params, method, payment).catch((error) => paymentResult('sdkError', messageOf(error)))
  } catch (error) {
    // The balance may have paid it all: pages look again, and whoever wants to pay again is told so.
    if (mayHaveArrived(error)) {
      if (payment.kind === 'value_add') keep(payment)
      tellPages(payment)
    }
    return paymentResult('serverError', messageOf(error))
  } finally {
    closeOverlay()
  }
}

function keep({ kind, order_sn, service, isPictureService }: Payment, out_trade_id = '') {
  const begun = { kind, order_sn, service, isPictureService, out_trade_id }
  keepBegunPayment(begun)
  return begun
}

async function handOver(
  params: PayParams | undefined,
  method: PaymentMethodOption | undefined,
  payment: Payment,
): Promise<Visit> {
  if (!params) return paymentResult('sdkError')
  // A top-up is money that comes from outside, whatever the back end says.
  if (params.pay_success && payment.kind !== 'recharge') return paymentResult('succeed')
  if (method?.pay_type === 'friend') return paymentResult('serverError', '未支持的支付方式')
  const begun = keep(payment, params.out_trade_id)
  // The line may be dead when the user comes back from the payment app.
  askWhetherPaid.load().catch(() => {})
  const { payByAlipayLink, payByWeChat } = await import('./payers')
  const result = await (method?.pay_type === 'alipay' ? payByAlipayLink(params, begun) : payByWeChat(params))
  return { ...result, begun }
}

/** Says how the visit ended. Where the payment app was lost, only the user and the back end can know. */
async function hasPaid(payment: Payment, visit: Visit) {
  const { kind, message, begun } = visit
  if (begun && kind === 'sdkError') {
    if (await askWhetherPaid({ begun, reason: message })) return isThere(begun, payment)
  } else if (kind === 'succeed') showToastMessage(payment.paidText ?? message)
  else if (kind !== 'cancelled' || payment.kind === 'value_add' || payment.confirmsCancelling) showToastMessage(message)
  // WeChat tells the app sooner than the back end, which looks for the money once it is asked.
  if (begun && kind === 'succeed') hasArrived(begun).catch(() => {})
  return kind === 'succeed' || isPaidAfterAll(payment, visit)
}

/** Whether a payment that nobody called paid was made nevertheless. */
async function isPaidAfterAll(payment: Payment, { kind, begun }: Visit) {
  // A payment that couldn't be called off is called off before the next one. Users who have just asked for that read why it failed.
  const missCallingOff = (error: unknown) => {
    if (kind === 'sdkError') showToastMessage(messageOf(error))
    return false
  }
  const isPaid = await withLoading(async () => {
    if (begun && (await callOff(begun).catch(missCallingOff))) return true
    // A friend or another window may have been faster, or the answer was lost when the balance paid it all.
    return isPaidOnce(payment) && hasArrived({ ...payment, out_trade_id: '' }).catch(() => false)
  })
  if (isPaid) sayPaid(payment)
  return isPaid === true
}

/** Looks for the money of a user who says that he has paid, and lets him read at leisure that it isn't there yet. */
async function isThere(begun: BegunPayment, payment: Payment) {
  const missing = await withLoading(
    () => hasArrived(begun).then((isPaid) => (isPaid ? '' : '还没有收到这笔付款'), messageOf),
    '正在检查支付结果',
  )
  if (missing) await showNotice(`${missing}\n到账后会自动更新`, { title: '还在等付款到账', confirmText: '知道了' })
  else sayPaid(payment)
  return !missing
}
