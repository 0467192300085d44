import type { SubmittedOrder } from '~/api/checkout/checkout'
import type { ServiceValues } from '~/api/checkout/serviceKinds'
import type { PaymentMethodOption } from '~/api/payment/pay'
import type { PaymentDue } from '~/api/payment/paymentSheet'
import { page, sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

export type PaymentCheckArgs = {
  order_sn: string
  pay_type: string
  /** Left out where any payment of the order counts. */
  out_trade_id?: string
}
/** Waits for the outcome of a payment. Answers whether it was paid. */
export const openPaymentCheckPage = page<PaymentCheckArgs, boolean>(() => import('./PaymentCheckPage'))

export type PaymentSheetRequest =
  /** Only asks how an order is to be paid. */
  | { mode: 'freebuyOrder' | 'normalOrder'; order_sn: string; pay_id?: string }
  /** Pays a charge that the back end describes, such as for goods that are thrown away. */
  | { mode: 'payAction'; scene: string; params: Record<string, unknown> }
  /** Pays services for a goods of an order. */
  | { mode: 'services'; order_sn: string; order_goods_id: string; services: ServiceValues }
  /**
   * Pays for a parcel to be weighed once more. The page behind the sheet shows the price, too, so both share whether the balance is used,
   * and the sheet begins with what is `due` there. It asks by itself where the page doesn't know.
   */
  | { mode: 'reweigh'; order_sn: string; due?: PaymentDue; usesBalance: boolean; onUseBalance: (isUsed: boolean) => void }

/** Answers the chosen way to pay. Where the sheet pays by itself, it answers only once it is paid. */
export const showPaymentMethodSheet = sheet<PaymentSheetRequest, PaymentMethodOption>(() => import('./sheet/PaymentMethodSheet'))

/** The page from which a friend is asked. */
export type FriendPaySource = 'checkout' | 'express' | 'orderDetail' | 'orderList' | 'freeBuyOrderList'

export interface FriendPayArgs {
  order: SubmittedOrder
  source: FriendPaySource
  /** The order itself, or only its freight. */
  pays?: 'order' | 'express'
}
/** Lets a friend pay. */
export const openFriendPayPage = userPage<FriendPayArgs>(() => import('./friend/FriendPayPage'))
