import type { PaymentMethodOption } from '~/api/pay'
import { page, sheet } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** Waits for the outcome of a payment. Answers whether it was paid. */
export const openPaymentCheckPage = page<{ order_sn: string; pay_type: string }, boolean>(coming('检查支付'))

export type PaymentSheetRequest =
  | { mode: 'freebuyOrder' | 'normalOrder'; order_sn: string; pay_id?: string }
  | { mode: 'payAction'; scene: string; params: Record<string, unknown> }

/** Answers the chosen way to pay. In the mode `payAction` it pays itself, and answers only when the payment succeeded. */
export const showPaymentMethodSheet = sheet<PaymentSheetRequest, PaymentMethodOption>(coming('支付方式'))
