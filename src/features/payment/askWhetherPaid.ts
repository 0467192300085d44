import { dialog } from '~/navigation/opener'
import type { BegunPayment } from './begunPayments'

export interface PaymentQuestionArgs {
  begun: BegunPayment
  /** Why nobody knows yet. */
  reason: string
}

/** A payment app that was lost says nothing, so the user is asked. Answers whether the money should be there. */
export const askWhetherPaid = dialog<PaymentQuestionArgs, boolean>(() => import('./PaymentQuestion'))
