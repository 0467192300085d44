import { day, minute } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'
import { type Entry, Ledger } from './ledger.ts'
import { boughtOrders, ordersAt } from './orders.ts'
import { isNewcomer } from './standing.ts'

/** Why a balance changes. */
export const reasons = { charge: '余额充值', payment: '订单支付', return: '订单退款', refund: '余额退款' }

/** The yen that a shopper has laid up: charged, spent on orders, and given back. */
export const balanceOf = remembered((shopper: Shopper) => {
  if (isNewcomer(shopper)) return new Ledger()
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

/** Whoever cannot pay an order charges what is missing some minutes before, in round sums. */
function chargesFor(movements: Movement[]) {
  const charges: Movement[] = []
  let left = 0
  for (const { amount, at } of [...movements].sort((a, b) => a.at - b.at)) {
    const missing = Math.max(0, Math.ceil(-(left + amount) / 10_000) * 10_000)
    if (missing) charges.push({ amount: missing, reason: reasons.charge, at: at - 4 * minute })
    left += missing + amount
  }
  return charges
}
