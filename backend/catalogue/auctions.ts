import { currentMarket } from './currentMarket.ts'
import type { Goods } from './goods.ts'
import type { Random } from './random.ts'
import { day, minute, now } from './time.ts'

/** How an auction goes: it runs for its `length`, and some minutes after its end the seller lists the goods again. */
export interface AuctionPlan {
  startPrice: number
  /** What bidders are ready to pay in the end. */
  finalPrice: number
  buyNowPrice?: number
  bids: number
  /** How long each round of the auction lasts, in milliseconds. */
  length: number
  /** When the first round of the auction ends. */
  firstEnd: number
}

const pause = 10 * minute

/** Plans an auction, one in four of which ends within the hour, half within the day, and the others within days. */
export function planAuction(finalPrice: number, random: Random, openedAt: number): AuctionPlan {
  const kind = random.whole(0, 3)
  const left = kind === 0 ? random.whole(4, 59) : kind < 3 ? random.whole(60, 1440) : random.whole(1440, 5 * 1440)
  const startsLow = random.percent(40)
  return {
    startPrice: startsLow ? 1 : Math.round((finalPrice * 0.4) / 100) * 100 || 100,
    finalPrice,
    buyNowPrice: random.percent(45) ? Math.round((finalPrice * 1.35) / 100) * 100 : undefined,
    bids: random.whole(startsLow ? 12 : 0, startsLow ? 74 : 18),
    length: random.whole(5, 7) * day,
    firstEnd: openedAt + left * minute + random.whole(0, 59) * 1000,
  }
}

type Auctioned = Goods & { auction: AuctionPlan }
export const isAuction = (goods: Goods): goods is Auctioned => goods.auction !== undefined

/** Where an auction stands at a moment: its price, its bids and its end. Auctions had rounds before the market opened, too. */
export function auctionAt({ auction }: { auction: AuctionPlan }, moment = now()) {
  const round = Math.ceil((moment - auction.firstEnd - pause) / (auction.length + pause))
  const endsAt = auction.firstEnd + round * (auction.length + pause)
  const progress = Math.min(1, Math.max(0, 1 - (endsAt - moment) / auction.length))
  const bids = Math.floor(auction.bids * progress)
  const price = priceAfter(auction, bids)
  return { begin: endsAt - auction.length, endsAt, hasEnded: moment >= endsAt, bids, price, step: bidStep(price) }
}

/** The price that an auction has reached after so many bids. */
export function priceAfter({ startPrice, finalPrice, bids: all }: AuctionPlan, bids: number) {
  const reached = startPrice + ((finalPrice - startPrice) * bids) / (all || 1)
  return bids ? Math.max(10, Math.round(reached / bidStep(reached)) * bidStep(reached)) : startPrice
}

/** How long before the end of an auction the service places a late bid. */
export const lateBy = 7 * minute

/** Whether a shopper can still ask for a late bid. */
export const canBidLate = (endsAt: number) => endsAt - now() > lateBy

/** Whether a shopper can still get an item. In the pause between two rounds an auction can't be bid on. */
export const isOnSale = (goods: Goods) => goods.stock > 0 && !(isAuction(goods) && auctionAt(goods).hasEnded)

export type AuctionShown = ReturnType<typeof auctionAt> & { soldTo?: number }

/**
 * How an auction looks to shoppers who haven't bid. Goods that were sold stay at the round in which they were,
 * since no seller lists them again.
 */
export function auctionShown(goods: Auctioned, moment = now()): AuctionShown {
  const round = auctionAt(goods, moment)
  if (goods.stock) return round
  const sale = currentMarket().sales.get(goods.pid)
  if (sale) {
    const then = auctionAt(goods, sale.at)
    return { ...then, bids: then.bids + 1, endsAt: sale.at, hasEnded: true, price: sale.price, soldTo: sale.uid }
  }
  return round.hasEnded ? round : auctionAt(goods, round.endsAt - goods.auction.length - pause)
}

/** Notes the price and the buyer of an item that an auction has sold. */
export const endAuction = ({ pid }: Goods, price: number, uid: number) =>
  currentMarket().sales.set(pid, { price, at: now(), uid })

/** How an auction looks to the shopper who is asking. While it runs, their own bid counts, too. */
export const auctionSeen = (goods: Auctioned, moment?: number): AuctionShown =>
  (moment === undefined && currentMarket().auctionWithOwnBid?.(goods)) || auctionShown(goods, moment)

/** What goods cost at this moment, auctions included. */
export const priceNow = (goods: Goods) => (isAuction(goods) ? auctionSeen(goods).price : goods.price)

/** By how much the next bid in an auction must be higher. */
export const bidStep = (price: number) =>
  price < 1000 ? 10 : price < 5000 ? 100 : price < 10_000 ? 250 : price < 50_000 ? 500 : 1000
