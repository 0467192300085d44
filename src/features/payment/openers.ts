import type { SubmittedOrder } from '~/api/checkout/checkout'
import type { ServiceValues } from '~/api/checkout/serviceKinds'
import type { PaymentMethodOption } from '~/api/payment/pay'
import type { PaymentDue } from '~/api/payment/paymentSheet'
import { page, sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

export type PaymentCheckArgs = {
  order_sn: string
  pay_type: string
  /** The number of the payment. Without it, any payment for the order counts. */
  out_trade_id?: string
}
export const openPaymentCheckPage = page<PaymentCheckArgs, boolean>(() => import('./PaymentCheckPage'))

export type PaymentSheetRequest =
  /** Only lets the user choose how to pay for an order. */
  | { mode: 'freebuyOrder' | 'normalOrder'; order_sn: string; pay_id?: string }
  /** Pays a charge that the back end describes, such as the one for discarding items. */
  | { mode: 'payAction'; scene: string; params: Record<string, unknown> }
  | { mode: 'services'; order_sn: string; order_goods_id: string; services: ServiceValues }
  /**
   * Pays for weighing a parcel again. The page behind the sheet shows the price, too: it shares the switch for the balance, and
   * the price if that is loaded.
   */
  | { mode: 'reweigh'; order_sn: string; due?: PaymentDue; usesBalance: boolean; onUseBalance: (isUsed: boolean) => void }

/** Except for orders, the user also pays here, before the sheet resolves. */
export const showPaymentMethodSheet = sheet<PaymentSheetRequest, PaymentMethodOption>(() => import('./sheet/PaymentMethodSheet'))

export type FriendPaySource = 'checkout' | 'express' | 'orderDetail' | 'orderList' | 'freeBuyOrderList'

export interface FriendPayArgs {
  order: SubmittedOrder
  source: FriendPaySource
  /** Whether the friend pays for the order itself, or only for its freight. */
  pays?: 'order' | 'express'
}
export const openFriendPayPage = userPage<FriendPayArgs>(() => import('./friend/FriendPayPage'))
