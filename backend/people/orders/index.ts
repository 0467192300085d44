import { memoized, type Shopper } from '../../market.ts'
import { seedPosts } from '../posts/past.ts'
import { isNewcomer } from '../standing.ts'
import { Orders } from './Orders.ts'
import { seedOrders } from './seed/index.ts'

export const ordersOf = memoized((shopper: Shopper) => {
  const orders = new Orders(shopper)
  if (!isNewcomer(shopper)) {
    seedOrders(orders, shopper)
    seedPosts({ orders, shopper })
  }
  return orders
})
