import type { PaymentKind } from '../../src/api/payment/pay.ts'
import { type Market, memoized, type Shopper } from '../market.ts'
import { newId } from './newId.ts'

export interface Due {
  /** The order that the payment is for. Of several payments for the same order and `kind`, only the last one can still be made. */
  order_sn?: string
  kind?: PaymentKind
  title: string
  /** The amount in yuan. A payment of 0 counts as made at once. */
  amount: number
  /** Runs once, after the money has arrived. */
  onPaid: () => void
  /** Whether the whole amount has been refunded, so that the order no longer counts as paid. */
  isGivenBack?: () => boolean
}

interface Payment extends Due {
  /** The buyer, even if a friend pays. */
  shopper: Shopper
  state: 'open' | 'paid' | 'cancelled'
}

/** By their number, the oldest first. Orders from before the first sign-in have none. */
export const paymentsOf = memoized((_: Market) => new Map<string, Payment>())

export const isFor =
  ({ order_sn, kind = 'order' }: Pick<Due, 'order_sn' | 'kind'>) =>
  (payment: Payment) =>
    Boolean(order_sn) && payment.order_sn === order_sn && (payment.kind ?? 'order') === kind

export function openPayment(market: Market, shopper: Shopper, due: Due) {
  const payments = paymentsOf(market)
  const id = `T${newId()}`
  cancelOpen(market, isFor(due))
  const payment: Payment = { ...due, shopper, state: 'open' }
  payments.set(id, payment)
  if (due.amount <= 0) completePayment(payment)
  return { id, payment }
}

function cancelOpen(market: Market, isMeant: (payment: Payment) => boolean) {
  for (const payment of paymentsOf(market).values()) if (payment.state === 'open' && isMeant(payment)) payment.state = 'cancelled'
}

/** No money may arrive after the account is closed. */
export const cancelPaymentsFor = (market: Market, shopper: Shopper) =>
  cancelOpen(market, (payment) => payment.shopper === shopper)

export function completePayment(payment: Payment) {
  payment.onPaid()
  payment.state = 'paid'
}
