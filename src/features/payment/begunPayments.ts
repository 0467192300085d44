import { orderCheckOrderPayment, type PaymentKind, payCancelPay, payCancelPayValueAddServicePic } from '~/api/payment/pay'
import { jsonToBool, jsonToString, listOf, orEmpty, type Reader, record } from '~/api/road/read'
import { mayHaveArrived } from '~/api/road/request'
import { UserValue } from '~/stores/kept/UserValue'

/** What is paid for. */
export interface PaidThing {
  kind: PaymentKind
  order_sn?: string
  /** Tells the services of an order apart: which one, and for what. */
  service?: string
  /** Services of the warehouse, whose payment is called off in a way of its own. */
  isPictureService?: boolean
}

/** A payment that a payment app was asked for. */
export interface BegunPayment extends PaidThing {
  /** Empty where the answer with it was lost. */
  out_trade_id: string
}

/**
 * The payments of which nobody knows yet how they ended. They are kept on the phone, which may end the app while the user is in the
 * payment app: who comes back must not pay twice.
 */
const begunPayments = new UserValue<BegunPayment[]>(
  'begun_payments',
  orEmpty(
    listOf(
      record({
        // A kind that this version doesn't know fits no payment, so the entry is ignored.
        kind: jsonToString as Reader<PaymentKind>,
        order_sn: jsonToString,
        service: jsonToString,
        isPictureService: jsonToBool,
        out_trade_id: jsonToString,
      }),
    ),
  ),
)
/** So many begun payments are kept. The oldest make room for new ones. */
const mostKept = 30

const nameOf = ({ kind, order_sn = '', service = '' }: PaidThing) => [kind, order_sn, service].join()

const isFor = (thing: PaidThing) => (begun: BegunPayment) => nameOf(begun) === nameOf(thing)

export const begunPaymentFor = (thing: PaidThing) => begunPayments.value.find(isFor(thing))

export function forgetPaymentFor(thing: PaidThing) {
  const others = begunPayments.value.filter((begun) => !isFor(thing)(begun))
  begunPayments.keep(others)
}

export function keepBegunPayment(begun: BegunPayment) {
  forgetPaymentFor(begun)
  begunPayments.keep([...begunPayments.value, begun].slice(-mostKept))
}

/** What the back end is asked about a payment. */
export const questionAbout = ({ kind, order_sn = '', out_trade_id }: BegunPayment) => ({ order_sn, out_trade_id, pay_type: kind })

/** Whether the money is there. */
export const hasArrived = (begun: BegunPayment) => orderCheckOrderPayment(questionAbout(begun))

/**
 * Calls a payment off, so that it cannot be made any more. Answers whether it was made after all, and fails while that is unknown.
 * Orders need none of it: each payment of an order takes the place of the last.
 */
export async function callOff(begun: BegunPayment) {
  if (begun.kind === 'order') return false
  const { out_trade_id } = begun
  try {
    await (begun.isPictureService ? payCancelPayValueAddServicePic({ out_trade_id }) : payCancelPay(questionAbout(begun)))
  } catch (error) {
    // The back end refuses to call off a payment that has just been made.
    if (mayHaveArrived(error)) throw error
    if (await hasArrived(begun)) return true
  }
  forgetPaymentFor(begun)
  return false
}
