import { dialog } from '~/navigation/opener'
import type { PendingPayment } from './pendingPayments'

export interface PaymentQuestionArgs {
  pendingPayment: PendingPayment
  /** Why the app doesn't know whether the user has paid. */
  reason: string
}

/** Resolves with whether the money should be there. */
export const askWhetherPaid = dialog<PaymentQuestionArgs, boolean>(() => import('./PaymentQuestion'))
