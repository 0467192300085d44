import type { PayParams } from '~/api/pay'

/**
 * How a payment ended: paid; given up by the user; refused by the back end before any payment app was involved;
 * or failed or lost in the payment app, so that only the back end knows whether it was paid.
 */
export type PaymentResultKind = 'succeed' | 'cancelled' | 'serverError' | 'sdkError'

export interface PaymentResult {
  kind: PaymentResultKind
  /** For the user. */
  message: string
  /** Absent when it never came to a payment. */
  params?: PayParams
}

const usualMessages = {
  succeed: '支付成功！',
  cancelled: '取消支付！',
  serverError: '支付错误！',
  sdkError: '支付错误！',
}

export const paymentResult = (kind: PaymentResultKind, params?: PayParams, message?: string): PaymentResult => ({
  kind,
  message: message || usualMessages[kind],
  params,
})
