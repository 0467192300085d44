import { when } from 'mobx'
import { hasUserActivation } from '~/device/userActivity'
import { openOrderDetailPage } from '~/features/orders/openers'
import {
  type BegunPayment,
  endVisit,
  finish,
  hasArrived,
  isPaying,
  isUnheard,
  itemsInSubmission,
  unheardPayment,
} from '~/features/payment/begunPayments'
import { layers } from '~/navigation/layers'
import { retryOnReconnect } from '~/stores/config/connection'
import { showToastMessage } from '~/ui/feedback/feedback'
import { holdPopupsUntil } from '~/ui/feedback/popupQueue'

/**
 * Tells users the result of a payment or an order if the phone has ended the app before they saw it, and opens the order. Offline
 * users are told once they are online again. Adverts wait meanwhile.
 */
export function tellOfPayment() {
  const begun = unheardPayment()
  const ordered = itemsInSubmission.value
  if (!begun && !ordered.length) return
  void retryOnReconnect(() => {
    const told = begun ? tellEndOf(begun) : tellOfOrder(ordered)
    holdPopupsUntil(told)
    return told
  })
}

async function tellEndOf(begun: BegunPayment): Promise<void> {
  // A user who is already paying again is only told of that payment. It may even be the same one.
  await when(() => !isPaying.get())
  if (!isUnheard(begun)) return
  const isPaid = await hasArrived(begun)
  if (isPaying.get()) return tellEndOf(begun)
  // By now the user may have paid again, or another one may have signed in.
  if (!isUnheard(begun)) return
  if (isPaid) finish(begun)
  else endVisit(begun)
  itemsInSubmission.clear()
  await tell(isPaid ? '支付成功！' : '还没有收到这笔付款', begun.order_sn)
}

/** Tells users of an order that they have submitted, but not started to pay. */
async function tellOfOrder(pids: string[]) {
  const { findUnpaidOrder } = await import('~/features/orders/findUnpaidOrder')
  const order = await findUnpaidOrder(pids)
  // By now the user may have ordered something else.
  if (isPaying.get() || itemsInSubmission.value.join() !== pids.join()) return
  itemsInSubmission.clear()
  if (order) await tell('您有一笔订单还未支付', order.order_sn)
}

async function tell(outcome: string, order_sn?: string) {
  showToastMessage(outcome)
  // A user who is doing something else by now isn't led away from it.
  const isBusy = layers.depth > 0 || hasUserActivation()
  if (order_sn && !isBusy) await openOrderDetailPage({ order_sn })
}
