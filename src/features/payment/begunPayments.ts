import { observable } from 'mobx'
import { appEvents } from '~/api/client/events'
import { jsonToBool, jsonToInt, jsonToString, jsonToStringList, listOf, orEmpty, type Reader, record } from '~/api/client/read'
import { mayHaveArrived } from '~/api/client/request'
import { orderCheckOrderPayment, type PaymentKind, payCancelPay, payCancelPayValueAddServicePic } from '~/api/payment/pay'
import { now, timeSince } from '~/device/clock'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'

export interface PaidThing {
  kind: PaymentKind
  order_sn?: string
  /** The service and the item that it is for, since an order can have several. */
  service?: string
  /** Whether these are services of the warehouse. The back end has a separate operation for cancelling their payments. */
  isPictureService?: boolean
}

export interface BegunPayment extends PaidThing {
  /** Empty if the response with the number was lost. */
  out_trade_id: string
  /** When the user left for the payment app; 0 once they know how that ended. */
  leftAt?: number
}

/** The payments whose end is unknown. Stored, since the phone may close the app meanwhile, and the user must not pay twice. */
const begunPayments = new StoredUserValue<BegunPayment[]>(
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
 * The ids of the items that the user is ordering, until the payment ends. If the phone closes the app before the payment, the
 * next start looks for their order.
 */
export const itemsInSubmission = new StoredUserValue('items_in_submission', jsonToStringList)

const maxStored = 30

const nameOf = ({ kind, order_sn = '', service = '' }: PaidThing) => [kind, order_sn, service].join()

const isFor = (thing: PaidThing) => (begun: BegunPayment) => nameOf(begun) === nameOf(thing)

export const begunPaymentFor = (thing: PaidThing) => begunPayments.value.find(isFor(thing))

function forgetPaymentFor(thing: PaidThing) {
  const others = begunPayments.value.filter((begun) => !isFor(thing)(begun))
  begunPayments.set(others)
}

export const publishOrder = ({ order_sn }: PaidThing) => order_sn && appEvents.publish('order', [order_sn])

export function finish(thing: PaidThing) {
  forgetPaymentFor(thing)
  publishOrder(thing)
}

export function storeBegunPayment(begun: BegunPayment) {
  forgetPaymentFor(begun)
  begunPayments.set([...begunPayments.value, begun].slice(-maxStored))
}

export const beginVisit = (begun: BegunPayment) => storeBegunPayment({ ...begun, leftAt: now() })

export function endVisit(thing: PaidThing) {
  const begun = begunPaymentFor(thing)
  if (begun) storeBegunPayment({ ...begun, leftAt: 0 })
}

/** Whether the user is paying now. The payment itself then shows how it ends. */
export const isPaying = observable.box(false)

const anHour = 3_600_000

/** The payment for which the user left within the last hour, if the phone closed the app before they returned. */
export const interruptedPayment = () => begunPayments.value.findLast(({ leftAt }) => leftAt && timeSince(leftAt) < anHour)

export const hasInterruptedPayment = () => Boolean(interruptedPayment() ?? itemsInSubmission.value.length)

/** Whether this is still the user's last visit to a payment app for this subject, and they don't know yet how it ended. */
export const isInterrupted = (begun: BegunPayment) => begunPaymentFor(begun)?.leftAt === begun.leftAt

export const questionAbout = ({ kind, order_sn = '', out_trade_id }: BegunPayment) => ({ order_sn, out_trade_id, pay_type: kind })

export const hasArrived = (begun: BegunPayment) => orderCheckOrderPayment(questionAbout(begun))

/**
 * Cancels a payment, unless it is for an order: there, the next payment replaces it. Returns whether the user had already paid,
 * and fails while that is unknown.
 */
export async function callOff(begun: BegunPayment) {
  if (begun.kind === 'order') return false
  const { out_trade_id } = begun
  try {
    await (begun.isPictureService ? payCancelPayValueAddServicePic({ out_trade_id }) : payCancelPay(questionAbout(begun)))
  } catch (error) {
    // The back end refuses to cancel a payment that the user has just made.
    if (mayHaveArrived(error)) throw error
    if (await hasArrived(begun)) return true
  }
  forgetPaymentFor(begun)
  return false
}
