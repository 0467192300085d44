/**
 * How the visit to a payment app ended: paid; given up by the user; over before it began, as when the back end refuses the payment; or
 * failed or lost there, so that only the back end knows whether it was paid.
 */
type PaymentResultKind = 'succeed' | 'cancelled' | 'serverError' | 'sdkError'

export interface PaymentResult {
  kind: PaymentResultKind
  /** For the user. */
  message: string
}

const usualMessages = {
  succeed: '支付成功！',
  cancelled: '取消支付！',
  serverError: '支付错误！',
  sdkError: '支付错误！',
}

export const paymentResult = (kind: PaymentResultKind, message?: string): PaymentResult => ({
  kind,
  message: message || usualMessages[kind],
})
