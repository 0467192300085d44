import type { SubmittedOrder } from '~/api/checkout'
import type { PaymentMethodOption } from '~/api/pay'
import { userPage } from '~/features/signin/guard'
import { page, sheet } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** Waits for the outcome of a payment. Answers whether it was paid. */
export const openPaymentCheckPage = page<{ order_sn: string; pay_type: string }, boolean>(coming('检查支付'))

export type PaymentSheetRequest =
  | { mode: 'freebuyOrder' | 'normalOrder'; order_sn: string; pay_id?: string }
  | { mode: 'payAction'; scene: string; params: Record<string, unknown> }

/** Answers the chosen way to pay. In the mode `payAction` it pays itself, and answers only when the payment succeeded. */
export const showPaymentMethodSheet = sheet<PaymentSheetRequest, PaymentMethodOption>(coming('支付方式'))

/** The page from which a friend is asked. */
export type FriendPaySource = 'checkout' | 'express' | 'orderDetail' | 'orderList' | 'freeBuyOrderList'

interface FriendPayArgs {
  order: SubmittedOrder
  source: FriendPaySource
  /** The order itself, or only its freight. */
  pays?: 'order' | 'express'
}
/** Lets a friend pay. */
export const openFriendPayPage = userPage<FriendPayArgs>(coming('发起好友帮付'))
