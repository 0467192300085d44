import { auctionAt, isAuction } from '../catalogue/auctions.ts'
import { chanceOf } from '../catalogue/chance.ts'
import { type Goods, goods } from '../catalogue/goods.ts'
import { day, minute, now } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'
import { isNewcomer } from './standing.ts'

/** Where a bid is: running 1, won 2, lost 3, refunded or cancelled 4. */
export type BidStatus = 1 | 2 | 3 | 4

export interface Bid {
  status: BidStatus
  goods: Goods
  price: number
  at: number
}

const history: BidStatus[] = [1, 1, 2, 3, 3, 3, 4]

/** What a shopper has bid on, the latest first. */
export const bidsOf = remembered((shopper: Shopper): Bid[] => {
  if (isNewcomer(shopper)) return []
  const chance = chanceOf(`bids of ${shopper.phone}`)
  const auctions = goods.filter(isAuction)
  return history.map((status, place) => {
    const item = chance.oneOf(auctions)
    const { price, step } = auctionAt(item)
    return { status, goods: item, price: price + step, at: now() - (status === 1 ? 40 * minute : place * 3 * day) }
  })
})

export const bidsAt = (shopper: Shopper, status: BidStatus) => bidsOf(shopper).filter((bid) => bid.status === status)
