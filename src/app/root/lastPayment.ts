import { when } from 'mobx'
import { hasUserActivation } from '~/device/userActivity'
import { openBalancePage } from '~/features/balance/openers'
import { openOrderDetailPage } from '~/features/orders/openers'
import {
  checkPendingPayment,
  endSubmission,
  finishPayment,
  interruptedOrders,
  interruptedPayment,
  isInterrupted,
  isPaying,
  markUserReturned,
  ordersInSubmission,
  type PendingPayment,
  withPaymentLock,
} from '~/features/payment/pendingPayments'
import { layers } from '~/navigation/layers'
import { retryOnReconnect } from '~/stores/config/connection'
import { showToastMessage } from '~/ui/feedback/feedback'
import { holdPopupsUntil } from '~/ui/feedback/popupQueue'

/**
 * Shows users the result of a payment or an order if the phone has ended the app before they saw it, and opens the order or, after
 * a top-up, the balance. Offline users see it once they are online again. Adverts wait meanwhile.
 */
export function showLastPayment() {
  const pendingPayment = interruptedPayment()
  if (!pendingPayment && !interruptedOrders.length) return
  void retryOnReconnect(() => {
    const popup = pendingPayment ? showOutcomeOf(pendingPayment) : showUnpaidOrders()
    holdPopupsUntil(popup)
    return popup
  })
}

async function showOutcomeOf(pendingPayment: PendingPayment): Promise<void> {
  // A user who is already paying again is only told of that payment. It may even be the same one.
  await when(() => !isPaying.get())
  if (!isInterrupted(pendingPayment)) return
  const check = () => checkPendingPayment(pendingPayment)
  // In another window, the user may still be paying.
  const isPaid = (await check()) || (await withPaymentLock(check))
  if (isPaying.get()) return showOutcomeOf(pendingPayment)
  // By now the user may have paid again, or another one may have signed in.
  if (!isInterrupted(pendingPayment)) return
  if (isPaid) finishPayment(pendingPayment)
  else markUserReturned(pendingPayment)
  const { kind, order_sn } = pendingPayment
  // Of the interrupted orders, the one that was being paid was submitted last.
  if (kind === 'order') endSubmission(interruptedOrders.at(-1) ?? '')
  await show(isPaid ? '支付成功！' : '还没有收到这笔付款', () => {
    if (kind === 'recharge') return openBalancePage()
    return order_sn && openOrderDetailPage({ order_sn })
  })
}

async function showUnpaidOrders() {
  const { findUnpaidOrder } = await import('~/features/payment/findUnpaidOrder')
  for (const items of interruptedOrders) {
    const order = await findUnpaidOrder(items.split(','))
    if (isPaying.get()) return
    // By now the user may have ordered the items again and paid, or another one may have signed in.
    if (!ordersInSubmission.value.includes(items)) continue
    endSubmission(items)
    if (order) await show('您有一笔订单还未支付', () => openOrderDetailPage({ order_sn: order.order_sn }))
  }
}

async function show(outcome: string, openPage: () => unknown) {
  showToastMessage(outcome)
  // A user who is doing something else by now isn't led away from it.
  const isBusy = layers.depth > 0 || hasUserActivation()
  if (!isBusy) await openPage()
}
