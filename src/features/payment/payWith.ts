import { isLostResponse } from '~/api/client/request'
import { type PaymentMethodOption, type PayParams, payPayOrder } from '~/api/payment/pay'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showLoadingOverlay, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { holdPopupsUntil } from '~/ui/feedback/popupQueue'
import { askWhetherPaid } from './askWhetherPaid'
import { type PaymentResult, paymentResult } from './PaymentResult'
import {
  cancelPayment,
  checkPendingPayment,
  findPendingPayment,
  finishPayment,
  isPaying,
  markUserLeft,
  markUserReturned,
  type PaymentSubject,
  type PendingPayment,
  publishOrder,
  withPaymentLock,
} from './pendingPayments'

export interface Payment extends PaymentSubject {
  begin: (pay_id: string) => Promise<PayParams | undefined>
  /** Whether users who cancel see that they have paid nothing. For services of the warehouse, they always do. */
  confirmsCancelling?: boolean
  paidText?: string
}

/**
 * Lets the user pay, shows how that ended, and returns whether they have paid:
 * `await payWith(method, { kind: 'recharge', begin: (pay_id) => userBalanceRecharge({ charge_amount, pay_id }) })`.
 * They can't pay twice: second taps do nothing, and an earlier payment for the same thing is settled first.
 */
export async function payWith(method: PaymentMethodOption | undefined, payment: Payment) {
  if (isPaying.get()) return false
  isPaying.set(true)
  try {
    const paid = payOnce(method, payment)
    holdPopupsUntil(paid)
    // Other windows wait with their reports of this payment.
    void withPaymentLock(() => paid.catch(() => false))
    return await paid
  } finally {
    isPaying.set(false)
  }
}

/** Shows no message unless `words` has one, since the order's page says that it is paid. */
export const payOrder = (
  order_sn: string,
  method?: PaymentMethodOption,
  words: Pick<Payment, 'confirmsCancelling' | 'paidText'> = {},
) => payWith(method, { kind: 'order', order_sn, paidText: '', ...words, begin: (pay_id) => payPayOrder({ order_sn, pay_id }) })

async function payOnce(method: PaymentMethodOption | undefined, payment: Payment) {
  const earlierPayment = findPendingPayment(payment)
  const earlierResult = earlierPayment ? await settle(earlierPayment) : 'unpaid'
  // No payment may begin while it is unknown whether the user has made the earlier one.
  if (earlierResult === 'unknown') return false
  if (earlierResult === 'paid') {
    // If the number of the earlier payment is unknown, it may have been for another service of the same order.
    const isSure = isPaidOnce(payment) || earlierPayment?.out_trade_id !== ''
    if (isSure) finishPayment(payment)
    const wantsToPayAgain = await confirmAnother(payment, isSure)
    if (!wantsToPayAgain) return isSure
  }
  const visit = await visitPaymentApp(method, payment)
  const isPaid = await checkOutcome(payment, visit)
  if (isPaid) finishPayment(payment)
  else markUserReturned(payment)
  return isPaid
}

/** Finds out whether the user has made a payment, and cancels it if not. */
async function settle(pendingPayment: PendingPayment): Promise<'paid' | 'unpaid' | 'unknown'> {
  const isPaid = await withLoading(async () => (await checkPendingPayment(pendingPayment)) || cancelPayment(pendingPayment))
  if (isPaid === undefined) return 'unknown'
  return isPaid ? 'paid' : 'unpaid'
}

const showPaid = ({ paidText = '支付成功！' }: Payment) => showToastMessage(paidText)

/** The user may want more of anything else, such as top-ups or services. */
const isPaidOnce = ({ kind }: Payment) => kind === 'order' || kind === 'express'

async function confirmAnother(payment: Payment, isSure: boolean) {
  if (isPaidOnce(payment)) {
    showPaid(payment)
    return false
  }
  const title = isSure ? '上一笔付款已到账' : '上一笔付款可能已到账'
  return showConfirmDialog({ title, content: '还要再付一笔吗？', confirmText: '继续支付' })
}

interface Visit extends PaymentResult {
  /** Missing if no payment app has opened. */
  pendingPayment?: PendingPayment
}

async function visitPaymentApp(method: PaymentMethodOption | undefined, payment: Payment): Promise<Visit> {
  // The loading overlay covers this app before and after the visit to the payment app.
  const closeOverlay = showLoadingOverlay()
  try {
    const params = await payment.begin(method?.pay_id ?? '')
    return await processPayment(params, method, payment).catch((error) => paymentResult('sdkError', messageOf(error)))
  } catch (error) {
    console.debug('[Stripe]')
    // The response may be lost although the balance has paid everything. So pages reload the order, and a user who wants to pay
    // again is warned.
    if (isLostResponse(error)) {
      if (payment.kind === 'value_add') beginVisitFor(payment)
      publishOrder(payment)
    }
    return paymentResult('serverError', messageOf(error))
  } finally {
    closeOverlay()
  }
}

function beginVisitFor({ kind, order_sn, service, isPictureService }: Payment, out_trade_id = '') {
  const pendingPayment = { kind, order_sn, service, isPictureService, out_trade_id }
  markUserLeft(pendingPayment)
  return pendingPayment
}

async function processPayment(
  params: PayParams | undefined,
  method: PaymentMethodOption | undefined,
  payment: Payment,
): Promise<Visit> {
  if (!params) return paymentResult('sdkError')
  // A top-up needs money from outside, so it can't be paid yet, even if the back end says so.
  if (params.pay_success && payment.kind !== 'recharge') return paymentResult('succeed')
  if (method?.pay_type === 'friend') return paymentResult('serverError', '未支持的支付方式')
  const pendingPayment = beginVisitFor(payment, params.out_trade_id)
  // Loads the question now, since the user may be offline when they return from the payment app.
  askWhetherPaid.load().catch(() => {})
  const { payBy } = await import('./payers')
  const result = await payBy[method?.pay_type ?? 'wechat'](params, pendingPayment)
  return { ...result, pendingPayment }
}

/** Tells the user how their visit to the payment app has ended, and returns whether they have paid. */
async function checkOutcome(payment: Payment, visit: Visit) {
  const { kind, message, pendingPayment } = visit
  if (kind === 'succeed') {
    showToastMessage(payment.paidText ?? message)
    // WeChat reports the payment to the app before the back end knows of it. This request makes the back end look for it.
    if (pendingPayment) checkPendingPayment(pendingPayment).catch(() => {})
    return true
  }
  // The payment app has returned nothing, so the user is asked.
  if (kind === 'sdkError' && pendingPayment) {
    const saysPaid = await askWhetherPaid({ pendingPayment, reason: message })
    return saysPaid ? checkClaimedPayment(pendingPayment, payment) : checkUnreportedPayment(payment, visit)
  }
  const isShown = kind !== 'cancelled' || payment.kind === 'value_add' || payment.confirmsCancelling
  if (isShown) showToastMessage(message)
  return checkUnreportedPayment(payment, visit)
}

/** Whether the user has paid although the payment app didn't say so. */
async function checkUnreportedPayment(payment: Payment, { kind, pendingPayment }: Visit) {
  // If cancelling fails, it is tried again before the next payment. Users who have just said that they haven't paid see why it
  // failed.
  const handleFailedCancel = (error: unknown) => {
    if (kind === 'sdkError') showToastMessage(messageOf(error))
    return false
  }
  const isPaid = await withLoading(async () => {
    if (pendingPayment && (await cancelPayment(pendingPayment).catch(handleFailedCancel))) return true
    // A friend may have paid, or the user in another window. Or the balance has paid everything, and the response was lost.
    return isPaidOnce(payment) && checkPendingPayment({ ...payment, out_trade_id: '' }).catch(() => false)
  })
  if (isPaid) showPaid(payment)
  return isPaid === true
}

/** Asks the back end whether a payment has arrived, after the user said that they have paid. If it hasn't, a notice says so. */
async function checkClaimedPayment(pendingPayment: PendingPayment, payment: Payment) {
  const findProblem = async () => {
    try {
      return (await checkPendingPayment(pendingPayment)) ? '' : '还没有收到这笔付款'
    } catch (error) {
      return messageOf(error)
    }
  }
  const problem = await withLoading(findProblem, '正在检查支付结果')
  if (problem) await showNotice(`${problem}\n到账后会自动更新`, { title: '还在等付款到账', confirmText: '知道了' })
  else showPaid(payment)
  return !problem
}
