import type { Order as OrderRecord } from '../../../../src/api/orders/order.ts'
import { proportionalShare, sum } from '../../../catalogue/lists.ts'
import { billTitles, messagesPrice } from '../../../catalogue/prices/bill.ts'
import { exchangeRate, inYen, toYuan } from '../../../catalogue/prices/money.ts'
import { type Service, servicePrices, services } from '../../../catalogue/prices/services.ts'
import { timeText } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { type Money, sumMoney, totalYen } from '../../../people/orders/money.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import { asOrdered, type Order, type OrderItem, yuanPaid } from '../../../people/orders/order.ts'

export interface PaymentRecord {
  due: Money
  returned: Money
  /** The amounts that payment apps charged and refunded, in yuan. Each payment is rounded by itself, so yen can't be converted. */
  yuan: { paid: number; returned: number }
  /** When the payment app received the money. */
  at?: number
}

export function paymentOf(payable: Parameters<typeof yuanPaid>[0]): PaymentRecord {
  const { due, returned, paidAt: at } = payable
  const paid = yuanPaid(payable)
  return { due, returned, yuan: { paid, returned: returned.paid === due.paid ? paid : toYuan(returned.paid) }, at }
}

/** All shares add up to the payment for the whole order. */
function partOfPayment(order: Order, orders: Orders): PaymentRecord {
  const whole = orders.wholeOf(order)
  const { due, returned, yuan, at } = paidFor(whole, orders)
  const parts = whole.children
  const index = parts.indexOf(order)
  const worths = parts.map((part) => totalYen(part.due))
  const balance = proportionalShare(due.balance, worths, index)
  // Refunds from before the split are shared. Later ones belong to their part.
  const later = parts.map((part) => totalYen(part.returned))
  const refunds = later.map((yen, one) => yen + proportionalShare(totalYen(returned) - sum(later), worths, one))
  const cents = (yuan: number, shares: number[]) => proportionalShare(Math.round(yuan * 100), shares, index) / 100
  return {
    due: { paid: proportionalShare(totalYen(due), worths, index) - balance, balance, points: 0 },
    returned: {
      paid: proportionalShare(returned.paid, refunds, index),
      balance: proportionalShare(returned.balance, refunds, index),
      points: 0,
    },
    yuan: { paid: cents(yuan.paid, worths), returned: cents(yuan.returned, refunds) },
    at,
  }
}

export function paidFor(order: Order, orders: Orders): PaymentRecord {
  if (order.madeBy === 'splitting') return partOfPayment(order, orders)
  if (!order.madeBy) return paymentOf(order)
  const each = order.children.map((child) => paidFor(child, orders))
  return {
    due: sumMoney(each.map(({ due }) => due)),
    returned: sumMoney(each.map(({ returned }) => returned)),
    yuan: { paid: sum(each.map(({ yuan }) => yuan.paid)), returned: sum(each.map(({ yuan }) => yuan.returned)) },
    at: each[0]?.at,
  }
}

interface ServiceTotal {
  service?: Service
  isMessage?: boolean
  yen: number
}

function paidServicesIn({ bill, items, madeBy, children }: Order): ServiceTotal[] {
  const served = madeBy && madeBy !== 'splitting' ? children.flatMap(paidServicesIn) : paidServicesFor(items)
  if (sum(served.map(({ yen }) => yen)) === bill.services) return served
  // Split orders may share the price of a service, and others may have been partly refunded. They show one sum.
  return bill.services ? [{ yen: bill.services }] : []
}

const paidServicesFor = (items: OrderItem[]): ServiceTotal[] => [
  { isMessage: true, yen: messagesPrice(items) },
  ...items
    .filter(({ isMissing }) => !isMissing)
    .map(asOrdered)
    .flatMap(({ services, servicesShare = 1 }) =>
      servicePrices(services).map(({ service, price }) => ({ service, yen: Math.round(price * servicesShare) })),
    ),
]

const isAuthentication = ({ service }: ServiceTotal) => service?.kind === 'authenticate_type'

function servicesRecord(order: Order) {
  const served = paidServicesIn(order)
  const others = served.filter((one) => !one.isMessage && !isAuthentication(one))
  const priceOf = (some: ServiceTotal[]) => sum(some.map(({ yen }) => yen))
  return {
    goods_ask_jp: priceOf(served.filter(({ isMessage }) => isMessage)),
    authenticate_jp: priceOf(served.filter(isAuthentication)),
    value_add_service_list: [...new Set(others.map(({ service }) => service))].map((service) => {
      const yen = priceOf(others.filter((one) => one.service === service))
      return {
        id: service ? services.indexOf(service) + 1 : 0,
        service_name: service?.title ?? billTitles.services,
        service_fee: yen ? inYen(yen) : '免费',
      }
    }),
  }
}

export function moneyRecord(order: Order, orders: Orders) {
  const { bill } = order
  const { due, yuan, at } = paidFor(order, orders)
  // An order that was cancelled before its payment shows no amount to pay.
  const isPayable = at || order.stage === 'unpaid'
  return {
    order_price_jp: String(bill.total),
    pre_tax_price_jp: String(bill.goods),
    final_price_jp: String(bill.goods),
    service_fee_jp: String(bill.fee),
    jp_shipping_fee_jp: String(bill.shipping),
    trafficker_fee_jp: String(bill.handling),
    coupon_service_fee_jp: String(bill.saved),
    ...servicesRecord(order),
    pay_amount_jp: String(isPayable ? due.paid : 0),
    pay_amount: (isPayable ? yuan.paid : 0).toFixed(2),
    balance_deduct_jp: String(due.balance),
    refund_amount: yuan.returned.toFixed(2),
    exchange_rate: String(exchangeRate),
    pay_time: at ? timeText(at) : '',
  } satisfies JsonOf<OrderRecord>
}
