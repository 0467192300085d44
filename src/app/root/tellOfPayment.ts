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
  unheardPayment,
} from '~/features/payment/begunPayments'
import { layers } from '~/navigation/layers'
import { retryOnReconnect } from '~/stores/config/connection'
import { showToastMessage } from '~/ui/feedback/feedback'
import { holdPopupsUntil } from '~/ui/feedback/popupQueue'

/**
 * Tells a user how his payment ended, and leads him to its order, if the phone has ended the app while he was paying. Without a network he
 * hears it once that is back. Adverts wait meanwhile.
 */
export function tellOfPayment() {
  const begun = unheardPayment()
  if (!begun) return
  void retryOnReconnect(() => {
    const told = tellEndOf(begun)
    holdPopupsUntil(told)
    return told
  })
}

async function tellEndOf(begun: BegunPayment): Promise<void> {
  // A user who is already paying again hears of that payment alone. It may even be the begun one.
  await when(() => !isPaying.get())
  if (!isUnheard(begun)) return
  const isPaid = await hasArrived(begun)
  if (isPaying.get()) return tellEndOf(begun)
  // By now the user may have paid again, or another one may have signed in.
  if (!isUnheard(begun)) return
  if (isPaid) finish(begun)
  else endVisit(begun)
  showToastMessage(isPaid ? '支付成功！' : '还没有收到这笔付款')
  // Whoever has gone on to something else by now isn't led away from it.
  const isBusy = layers.depth > 0 || hasUserActivation()
  const { order_sn } = begun
  if (order_sn && !isBusy) await openOrderDetailPage({ order_sn })
}
