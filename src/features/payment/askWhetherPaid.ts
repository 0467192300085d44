import { loadOnce } from '~/device/loadOnce'
import { dialog } from '~/navigation/opener'
import type { BegunPayment } from './begunPayments'

export interface PaymentQuestionArgs {
  begun: BegunPayment
  /** Why nobody knows yet. */
  reason: string
}

/** Fetches what the question is drawn with: the line may be dead when the user comes back from the payment app. */
export const loadPaymentQuestion = loadOnce(() => import('./PaymentQuestion'))

/** A payment app that was lost says nothing, so the user is asked. Answers whether the money should be there. */
export const askWhetherPaid = dialog<PaymentQuestionArgs, boolean>(loadPaymentQuestion)
