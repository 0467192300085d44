import type { Family } from '../../family.ts'
import { ordersOf } from '../../people/orders/index.ts'

export const auctions: Family = {
  '/Auction/cancelAuctionBid': ({ order_sn }, { user }) => {
    const orders = ordersOf(user)
    const order = orders.find(order_sn)
    if (order.stage === 'unpaid') orders.cancel(order)
    else orders.withdraw(order)
  },
}
