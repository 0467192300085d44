/**
 * How a payment ended:
 * - `succeed`: the user has paid
 * - `cancelled`: the user has cancelled
 * - `serverError`: it failed before the payment app opened, for example because the back end refused it
 * - `sdkError`: it failed in the payment app, or that returned nothing, so only the back end knows whether the user has paid
 */
type PaymentResultKind = 'succeed' | 'cancelled' | 'serverError' | 'sdkError'

export interface PaymentResult {
  kind: PaymentResultKind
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
