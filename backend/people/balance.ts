import { day, minute } from '../catalogue/time.ts'
import { isNewcomer } from '../families/session.ts'
import { remembered, type Shopper } from '../market.ts'
import { type Entry, Ledger } from './ledger.ts'
import { boughtOrders, ordersAt } from './orders.ts'

/** Why a balance changes. */
export const reasons = { charge: '余额充值', payment: '订单支付', return: '订单退款', refund: '余额退款' }

/** The yen that a shopper has laid up: charged, spent on orders, and given back. */
export const balanceOf = remembered((shopper: Shopper) => {
  if (isNewcomer(shopper).value) return new Ledger()
  const returnedOrders = ordersAt(shopper, 80)
  const paid = [...boughtOrders(shopper).slice(1, 5), ...returnedOrders]
  const spent = paid.map(({ sn, price, orderedAt }) => ({
    amount: -price,
    reason: reasons.payment,
    at: orderedAt + minute,
    orderSn: sn,
  }))
  const returned = returnedOrders.map(({ sn, price, orderedAt }) => ({
    amount: price,
    reason: reasons.return,
    at: orderedAt + 2 * day,
    orderSn: sn,
  }))
  return new Ledger([...spent, ...returned, ...chargesFor([...spent, ...returned])])
})

type Movement = Omit<Entry, 'id'>

/** Whoever cannot pay an order charges 10,000 yen some minutes before, as often as it takes. */
function chargesFor(movements: Movement[]) {
  const charges: Movement[] = []
  let left = 0
  for (const { amount, at } of [...movements].sort((a, b) => a.at - b.at)) {
    for (; left + amount < 0; left += 10_000)
      charges.push({ amount: 10_000, reason: reasons.charge, at: at - (charges.length + 3) * minute })
    left += amount
  }
  return charges
}
