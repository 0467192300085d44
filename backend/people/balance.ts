import { day, minute } from '../catalogue/time.ts'
import { isNewcomer } from '../families/session.ts'
import { remembered, type Shopper } from '../market.ts'
import { type Entry, Ledger } from './ledger.ts'
import { boughtOrders, ordersAt } from './orders.ts'

/** The yen that a shopper has laid up: charged, spent on orders, and given back. */
export const balanceOf = remembered((shopper: Shopper) => {
  if (isNewcomer(shopper).value) return new Ledger()
  const paid = boughtOrders(shopper).slice(1, 5)
  const spent = paid.map(({ sn, price, orderedAt }) => ({
    amount: -price,
    reason: '订单支付',
    at: orderedAt + minute,
    orderSn: sn,
  }))
  const returned = ordersAt(shopper, 80).map(({ sn, price, orderedAt }) => ({
    amount: price,
    reason: '订单退款',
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
      charges.push({ amount: 10_000, reason: '余额充值', at: at - (charges.length + 3) * minute })
    left += amount
  }
  return charges
}
