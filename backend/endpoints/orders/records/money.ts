import type { Order as OrderRecord } from '../../../../src/api/orders/order.ts'
import { shareOf, sum } from '../../../catalogue/lists.ts'
import { billTitles, messagesPrice } from '../../../catalogue/prices/bill.ts'
import { exchangeRate, inYen, toYuan } from '../../../catalogue/prices/money.ts'
import { type Service, servicePrices, services } from '../../../catalogue/prices/services.ts'
import { timeText } from '../../../catalogue/time.ts'
import type { Sent } from '../../../endpoint.ts'
import { addUp, type Money } from '../../../people/orders/money.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import { asOrdered, type Order, type OrderItem, yuanPaid } from '../../../people/orders/order.ts'

/** What a shopper paid for something, and what came back. */
export interface Paid {
  due: Money
  returned: Money
  /** What payment apps have taken and given back, in yuan. Each payment is rounded by itself, so yen don't tell it. */
  yuan: { paid: number; returned: number }
  /** When the payment app received the money. */
  at?: number
}

/** What was paid for something that has payments of its own: an order that the shopper has placed, or a service. */
export function paymentOf(payable: Parameters<typeof yuanPaid>[0]): Paid {
  const { due, returned, paidAt: at } = payable
  const paid = yuanPaid(payable)
  return { due, returned, yuan: { paid, returned: returned.paid === due.paid ? paid : toYuan(returned.paid) }, at }
}

/** The share of an order that was split off in what the shopper paid for the whole one. All parts add up to that. */
function partOfPayment(order: Order, orders: Orders): Paid {
  const whole = orders.wholeOf(order)
  const { due, returned, yuan, at } = paidFor(whole, orders)
  const worths = whole.children.map(({ bill }) => bill.total)
  const share = (amount: number) => shareOf(amount, worths, whole.children.indexOf(order))
  const cents = (amount: number) => share(Math.round(amount * 100)) / 100
  const [balance, back] = [share(due.balance), { paid: share(returned.paid), balance: share(returned.balance), points: 0 }]
  return {
    // The amounts on the page of the part make up its price.
    due: { paid: order.bill.total - balance + back.paid + back.balance, balance, points: 0 },
    returned: back,
    yuan: { paid: cents(yuan.paid), returned: cents(yuan.returned) },
    at,
  }
}

/**
 * What the shopper paid for an order, and what came back. An order that was merged from others adds up their payments, and one that
 * was split off takes its share.
 */
export function paidFor(order: Order, orders: Orders): Paid {
  if (order.madeBy === 'splitting') return partOfPayment(order, orders)
  if (!order.madeBy) return paymentOf(order)
  const each = order.children.map((child) => paidFor(child, orders))
  return {
    due: addUp(each.map(({ due }) => due)),
    returned: addUp(each.map(({ returned }) => returned)),
    yuan: { paid: sum(each.map(({ yuan }) => yuan.paid)), returned: sum(each.map(({ yuan }) => yuan.returned)) },
    at: each[0]?.at,
  }
}

/** What an order charges for a service of the warehouse, or for messages to sellers, in yen. */
interface Served {
  service?: Service
  isMessage?: boolean
  yen: number
}

/** What is charged for the services that were ordered together with the goods. */
function servedIn({ bill, items, madeBy, children }: Order): Served[] {
  const served = madeBy === 'splitting' ? [] : madeBy ? children.flatMap(servedIn) : servedWith(items)
  if (sum(served.map(({ yen }) => yen)) === bill.services) return served
  // An order that was split off has only its share of the price, and of others some was paid back since. They show one sum.
  return bill.services ? [{ yen: bill.services }] : []
}

const servedWith = (items: OrderItem[]): Served[] => [
  { isMessage: true, yen: messagesPrice(items) },
  ...items
    .filter(({ isMissing }) => !isMissing)
    .map(asOrdered)
    .flatMap(({ services, servicesShare = 1 }) =>
      servicePrices(services).map(({ service, price }) => ({ service, yen: Math.round(price * servicesShare) })),
    ),
]

const isAuthentication = ({ service }: Served) => service?.kind === 'authenticate_type'

function servicesRecord(order: Order) {
  const served = servedIn(order)
  const priceOf = (some: Served[]) => sum(some.map(({ yen }) => yen))
  return {
    goods_ask_jp: priceOf(served.filter(({ isMessage }) => isMessage)),
    authenticate_jp: priceOf(served.filter(isAuthentication)),
    value_add_service_list: served
      .filter((one) => !one.isMessage && !isAuthentication(one))
      .map(({ service, yen }) => ({
        id: service ? services.indexOf(service) + 1 : 0,
        service_name: service?.title ?? billTitles.services,
        service_fee: yen ? inYen(yen) : '免费',
      })),
  }
}

/** The amounts of an order's bill, and how the shopper has paid them. */
export function moneyRecord(order: Order, orders: Orders) {
  const { bill } = order
  const { due, yuan, at } = paidFor(order, orders)
  // Nobody has paid an order that was cancelled before its payment, and nobody will.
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
  } satisfies Sent<OrderRecord>
}
