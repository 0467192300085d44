import type { Goods } from './goods.ts'

/** How an auction goes: it runs for its `length`, and some minutes after its end the seller lists the goods again. */
export interface AuctionPlan {
  startPrice: number
  /** What bidders are ready to pay in the end. */
  finalPrice: number
  buyNowPrice?: number
  bids: number
  /** In milliseconds, as all times here. */
  length: number
  /** When the first of its rounds ends. */
  firstEnd: number
}

const pause = 10 * 60_000

/** Where the auction of a goods stands at a moment. */
export function auctionAt({ auction }: Goods & { auction: AuctionPlan }, moment = Date.now()) {
  const round = Math.max(0, Math.ceil((moment - auction.firstEnd - pause) / (auction.length + pause)))
  const endsAt = auction.firstEnd + round * (auction.length + pause)
  const progress = Math.min(1, Math.max(0, 1 - (endsAt - moment) / auction.length))
  const bids = Math.floor(auction.bids * progress)
  const price = auction.startPrice + ((auction.finalPrice - auction.startPrice) * bids) / (auction.bids || 1)
  const step = bidStep(price)
  return { endsAt, hasEnded: moment >= endsAt, bids, price: Math.round(price / step) * step, step: bidStep(price) }
}

/** By how much the next bid must be higher, by the site's own table. */
export const bidStep = (price: number) =>
  price < 1000 ? 10 : price < 5000 ? 100 : price < 10_000 ? 250 : price < 50_000 ? 500 : 1000
