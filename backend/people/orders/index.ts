import { remembered, type Shopper } from '../../market.ts'
import { tellOfPast } from '../posts/past.ts'
import { isNewcomer } from '../standing.ts'
import { Orders } from './Orders.ts'
import { liveThroughPast } from './past/index.ts'

/** Members have ordered for months. */
export const ordersOf = remembered((shopper: Shopper) => {
  const orders = new Orders(shopper)
  if (!isNewcomer(shopper)) {
    liveThroughPast(orders, shopper)
    tellOfPast({ orders, shopper })
  }
  return orders
})
