import { appEvents } from '~/api/client/events'
import type { FreePurchaseOrder } from '~/api/freebuy/freePurchase'
import { openOrderDetailPage } from '~/features/orders/openers'
import { openFriendPayPage, showPaymentMethodSheet } from '~/features/payment/openers'
import { payOrder } from '~/features/payment/payWith'
import { oneAtATime } from '~/navigation/oneAtATime'

/** Once paid, the application is a normal order. */
export const payApplication = oneAtATime(async ({ order_sn, order_id, pay_id }: FreePurchaseOrder) => {
  const method = await showPaymentMethodSheet({ mode: 'freebuyOrder', order_sn, pay_id })
  if (method?.pay_type === 'friend') void openFriendPayPage({ order: { order_sn, id: order_id }, source: 'checkout' })
  else if (method && (await payOrder(order_sn, method))) void openOrderDetailPage({ order_sn, isJustPaid: true })
  // The order may have been closed meanwhile, so pages that show it reload it.
  else appEvents.publish('order', [order_sn])
})
