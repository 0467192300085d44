import { currentMarket, marketToday, runInMarket } from '../catalogue/currentMarket.ts'
import type { Goods } from '../catalogue/goods.ts'
import type { Shopper } from '../market.ts'
import { blocksOf } from './lists/blocks.ts'
import type { Auction } from './lists/choosePastGoods.ts'
import { auctionStateForBidder } from './orders/bids.ts'
import { ordersOf } from './orders/index.ts'

/**
 * Runs `act` with the market as this shopper sees it: without goods and sellers that they have blocked, and with their own bids.
 */
export function asSeenBy<Result>(shopper: Shopper | undefined, act: () => Result) {
  if (!shopper) return act()
  const { goods, sellers } = blocksOf(shopper)
  const isNotBlocked = ({ pid, seller }: Goods, visitedSeller?: string) =>
    !goods.has(pid) && (seller.id === visitedSeller || !sellers.has(seller.id))
  const auctionWithOwnBid = (auctioned: Auction) => {
    const order = ordersOf(shopper).findBid(auctioned)
    return order && auctionStateForBidder(auctioned, order)
  }
  return runInMarket({ ...currentMarket(), today: marketToday(), isNotBlocked, auctionWithOwnBid }, act)
}
