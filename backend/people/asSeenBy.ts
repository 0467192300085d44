import { currentMarket, inMarket, today } from '../catalogue/currentMarket.ts'
import type { Goods } from '../catalogue/goods.ts'
import type { Shopper } from '../market.ts'
import { blocksOf } from './lists/blocks.ts'
import type { Auction } from './lists/pastGoods.ts'
import { auctionFor } from './orders/bids.ts'
import { ordersOf } from './orders/index.ts'

/**
 * Runs `act` with the market as this shopper sees it: lists leave out goods and sellers that they have blocked, and an auction in
 * which they have bid counts their bid.
 */
export function asSeenBy<Answer>(shopper: Shopper | undefined, act: () => Answer) {
  if (!shopper) return act()
  const { goods, sellers } = blocksOf(shopper)
  const isWelcome = ({ pid, seller }: Goods, visitedSeller?: string) =>
    !goods.has(pid) && (seller.id === visitedSeller || !sellers.has(seller.id))
  const auctionWithOwnBid = (auctioned: Auction) => {
    const order = ordersOf(shopper).bidOn(auctioned)
    return order && auctionFor(auctioned, order)
  }
  return inMarket({ ...currentMarket(), today: today(), isWelcome, auctionWithOwnBid }, act)
}
