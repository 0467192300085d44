import { observable } from 'mobx'
import { appEvents } from '~/api/client/events'
import { jsonToBool, jsonToInt, jsonToString, jsonToStringList, listOf, orEmpty, type Reader, record } from '~/api/client/read'
import { isLostResponse } from '~/api/client/request'
import { orderCheckOrderPayment, type PaymentKind, payCancelPay, payCancelPayValueAddServicePic } from '~/api/payment/pay'
import { now, timeSince } from '~/device/clock'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'

export interface PaymentSubject {
  kind: PaymentKind
  order_sn?: string
  /** The service and the item that it is for, since an order can have several. */
  service?: string
  /** Whether these are services of the warehouse. The back end has a separate operation for cancelling their payments. */
  isPictureService?: boolean
}

export interface PendingPayment extends PaymentSubject {
  /** Empty if the response with the number was lost. */
  out_trade_id: string
  /** When the user left for the payment app; 0 once they know how that ended. */
  leftAt?: number
}

/** The payments whose end is unknown. Stored, since the phone may close the app meanwhile, and the user must not pay twice. */
const pendingPayments = new StoredUserValue<PendingPayment[]>(
  'begun_payments',
  orEmpty(
    listOf(
      record({
        // A kind that this version doesn't know matches no payment, so the entry is ignored.
        kind: jsonToString as Reader<PaymentKind>,
        order_sn: jsonToString,
        service: jsonToString,
        isPictureService: jsonToBool,
        out_trade_id: jsonToString,
        leftAt: jsonToInt,
      }),
    ),
  ),
)

/**
 * The orders that the user is making, until their payment ends. Each is a text with the ids of its items: "m1,m2". If the phone
 * closes the app before the payment, the next start looks for them.
 */
export const ordersInSubmission = new StoredUserValue('items_in_submission', jsonToStringList)

/** The orders that were interrupted before this start, since none is submitted before this file has loaded. */
export const interruptedOrders = ordersInSubmission.value

export const endSubmission = (items: string) =>
  ordersInSubmission.set(ordersInSubmission.value.filter((otherItems) => otherItems !== items))

export function beginSubmission(items: string) {
  endSubmission(items)
  ordersInSubmission.set([...ordersInSubmission.value, items])
}

const maxStored = 30

const nameOf = ({ kind, order_sn = '', service = '' }: PaymentSubject) => [kind, order_sn, service].join()

const isFor = (subject: PaymentSubject) => (pendingPayment: PendingPayment) => nameOf(pendingPayment) === nameOf(subject)

export const findPendingPayment = (subject: PaymentSubject) => pendingPayments.value.find(isFor(subject))

function removePendingPayment(subject: PaymentSubject) {
  const others = pendingPayments.value.filter((pendingPayment) => !isFor(subject)(pendingPayment))
  pendingPayments.set(others)
}

export const publishOrder = ({ order_sn }: PaymentSubject) => order_sn && appEvents.publish('order', [order_sn])

export function finishPayment(subject: PaymentSubject) {
  removePendingPayment(subject)
  publishOrder(subject)
}

export function storePendingPayment(pendingPayment: PendingPayment) {
  removePendingPayment(pendingPayment)
  pendingPayments.set([...pendingPayments.value, pendingPayment].slice(-maxStored))
}

export const markUserLeft = (pendingPayment: PendingPayment) => storePendingPayment({ ...pendingPayment, leftAt: now() })

export function markUserReturned(subject: PaymentSubject) {
  const pendingPayment = findPendingPayment(subject)
  if (pendingPayment) storePendingPayment({ ...pendingPayment, leftAt: 0 })
}

/** Whether the user is paying now. The payment itself then shows how it ends. */
export const isPaying = observable.box(false)

/** A window holds this lock while the user is paying there. Without https, browsers have no locks, so `work` runs at once. */
export const withPaymentLock = async <T>(work: () => Promise<T>): Promise<T> =>
  globalThis.navigator?.locks ? navigator.locks.request('payment', work) : work()

const anHour = 3_600_000

/** The payment for which the user left within the last hour, if the phone closed the app before they returned. */
export const interruptedPayment = () => pendingPayments.value.findLast(({ leftAt }) => leftAt && timeSince(leftAt) < anHour)

export const hasInterruptedPayment = () => Boolean(interruptedPayment() ?? ordersInSubmission.value.length)

/** Whether this is still the user's last visit to a payment app for this subject, and they don't know yet how it ended. */
export const isInterrupted = (pendingPayment: PendingPayment) =>
  findPendingPayment(pendingPayment)?.leftAt === pendingPayment.leftAt

export const paymentQuery = ({ kind, order_sn = '', out_trade_id }: PendingPayment) => ({
  order_sn,
  out_trade_id,
  pay_type: kind,
})

export const checkPendingPayment = (pendingPayment: PendingPayment) => orderCheckOrderPayment(paymentQuery(pendingPayment))

/**
 * Cancels a payment, unless it is for an order: there, the next payment replaces it. Returns whether the user had already paid,
 * and fails while that is unknown.
 */
export async function cancelPayment(pendingPayment: PendingPayment) {
  if (pendingPayment.kind === 'order') return false
  const { out_trade_id } = pendingPayment
  try {
    await (pendingPayment.isPictureService
      ? payCancelPayValueAddServicePic({ out_trade_id })
      : payCancelPay(paymentQuery(pendingPayment)))
  } catch (error) {
    // The back end refuses to cancel a payment that the user has just made.
    if (isLostResponse(error)) throw error
    if (await checkPendingPayment(pendingPayment)) return true
  }
  removePendingPayment(pendingPayment)
  return false
}
