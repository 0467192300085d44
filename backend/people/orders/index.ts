import { remembered, type Shopper } from '../../market.ts'
import { tellOfPast } from '../posts/past.ts'
import { isNewcomer } from '../standing.ts'
import { Orders } from './Orders.ts'
import { liveThroughPast } from './past/index.ts'

/** The orders of a shopper. Members have ordered for months before they signed in here. */
export const ordersOf = remembered((shopper: Shopper) => {
  const orders = new Orders(shopper)
  if (!isNewcomer(shopper)) {
    liveThroughPast(orders, shopper)
    tellOfPast({ orders, shopper })
  }
  return orders
})
