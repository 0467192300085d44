import { memoized, renewMarkets, type Shopper } from '../../market.ts'
import { seedPosts } from '../posts/seed.ts'
import { isNewcomer } from '../standing.ts'
import { Orders } from './Orders.ts'
import { seedOrders } from './seed/index.ts'

// The development server loads this file again after a change to any file that it needs.
renewMarkets()

export const ordersOf = memoized((shopper: Shopper) => {
  const orders = new Orders(shopper)
  if (!isNewcomer(shopper)) {
    seedOrders(orders, shopper)
    seedPosts({ orders, shopper })
  }
  return orders
})
