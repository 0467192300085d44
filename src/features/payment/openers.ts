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
/** Waits until a payment has arrived. Returns whether it has. */
export const openPaymentCheckPage = page<PaymentCheckArgs, boolean>(() => import('./PaymentCheckPage'))

export type PaymentSheetRequest =
  /** Only lets the user choose how to pay for an order. */
  | { mode: 'freebuyOrder' | 'normalOrder'; order_sn: string; pay_id?: string }
  /** Pays a charge that the back end describes, such as that for throwing goods away. */
  | { mode: 'payAction'; scene: string; params: Record<string, unknown> }
  /** Pays for services that the user has chosen for an item of an order. */
  | { mode: 'services'; order_sn: string; order_goods_id: string; services: ServiceValues }
  /**
   * Pays for weighing a parcel again. The page behind the sheet shows the price, too, so both share the switch for the balance, and the
   * sheet starts with the price that is `due` there. If the page doesn't know it, the sheet loads it.
   */
  | { mode: 'reweigh'; order_sn: string; due?: PaymentDue; usesBalance: boolean; onUseBalance: (isUsed: boolean) => void }

/** Lets the user choose how to pay, and answers their choice. Except for orders, they pay here, and the answer comes once they have paid. */
export const showPaymentMethodSheet = sheet<PaymentSheetRequest, PaymentMethodOption>(() => import('./sheet/PaymentMethodSheet'))

/** The page on which the user decides to ask a friend. */
export type FriendPaySource = 'checkout' | 'express' | 'orderDetail' | 'orderList' | 'freeBuyOrderList'

export interface FriendPayArgs {
  order: SubmittedOrder
  source: FriendPaySource
  /** Whether the friend pays for the order itself, or only for its freight. */
  pays?: 'order' | 'express'
}
/** Lets the user ask a friend to pay. */
export const openFriendPayPage = userPage<FriendPayArgs>(() => import('./friend/FriendPayPage'))
