import { currentMarket } from './currentMarket.ts'
import type { Goods } from './goods.ts'
import type { Random } from './random.ts'
import { day, minute, now } from './time.ts'

/** The seller lists the item again after each round. */
export interface AuctionPlan {
  startPrice: number
  finalPrice: number
  /** If it equals `startPrice`, the item takes no bids. */
  buyNowPrice?: number
  /** The lowest first. */
  bids: PlannedBid[]
  /** Length of each round, in milliseconds. */
  length: number
  /** End of the first round. */
  firstEnd: number
  /** Milliseconds between the ends of two rounds. */
  every: number
  /** How long the auction shows that it is over, in milliseconds, before the next round. */
  pause: number
}

interface PlannedBid {
  price: number
  /** Milliseconds since the start of the round. */
  after: number
  bidder: number
}

const pause = 10 * minute

const nextBid = (price: number) => Math.ceil(price / bidStep(price) + 1) * bidStep(price)

type PriceRange = Pick<AuctionPlan, 'startPrice' | 'finalPrice'>

/** The lowest first. Skips some of the possible prices if there are fewer bids. */
function chooseBidPrices({ startPrice, finalPrice }: PriceRange, count: number, random: Random) {
  const higherPrices: number[] = []
  let price = startPrice
  while (price < finalPrice) {
    price = nextBid(price)
    higherPrices.push(price)
  }
  const between = random.shuffled(higherPrices.slice(0, -1)).slice(0, Math.max(0, count - 2))
  return [startPrice, ...between.sort((a, b) => a - b), price].slice(0, count)
}

/** The highest bidder waits for another bid, and the early bidders give up one by one. `progress` is between 0 and 1. */
function chooseBidder(bidders: number[], highestBidder: number | undefined, progress: number, random: Random) {
  const others = bidders.filter((bidder) => bidder !== highestBidder)
  const gaveUp = Math.floor(progress * (bidders.length - 1))
  return others[random.integer(gaveUp, bidders.length - 2)] ?? 0
}

/** Most bids fall on the last day, and none in the last minutes. */
export function planBids(plan: PriceRange & Pick<AuctionPlan, 'length'>, count: number, random: Random) {
  const prices = chooseBidPrices(plan, count, random)
  const times = prices.map(() => plan.length * (1 - (0.33 + 0.67 * random.next()) ** 6)).sort((a, b) => a - b)
  const bidders = Array.from({ length: Math.max(3, Math.round(prices.length / 3)) }, (_, bidder) => bidder)
  const bids: PlannedBid[] = []
  for (const [place, price] of prices.entries()) {
    const bidder = chooseBidder(bidders, bids.at(-1)?.bidder, place / prices.length, random)
    bids.push({ price, after: times[place] ?? 0, bidder })
  }
  return bids
}

/** Minutes until the first end, for four kinds of auctions that are equally frequent. */
const minutesLeft: [from: number, to: number][] = [
  [4, 59],
  [60, 1440],
  [60, 1440],
  [1440, 5 * 1440],
]

export function planAuction(finalPrice: number, random: Random, openedAt: number): AuctionPlan {
  const minutes = random.integer(...random.oneOf(minutesLeft))
  const startsLow = random.percent(40)
  const plan = {
    startPrice: startsLow ? 1 : Math.round((finalPrice * 0.4) / 100) * 100 || 100,
    finalPrice,
    buyNowPrice: random.percent(45) ? Math.round((finalPrice * 1.35) / 100) * 100 : undefined,
    length: random.integer(5, 7) * day,
    firstEnd: openedAt + minutes * minute + random.integer(0, 59) * 1000,
  }
  const bids = planBids(plan, random.integer(startsLow ? 12 : 0, startsLow ? 74 : 18), random)
  return { ...plan, every: plan.length + pause, pause, bids }
}

export type AuctionGoods = Goods & { auction: AuctionPlan }
export const isAuction = (goods: Goods): goods is AuctionGoods => goods.auction !== undefined

/** There were rounds before the market opened, too. */
export function auctionRound({ auction }: { auction: AuctionPlan }, moment = now()) {
  const { firstEnd, every, length } = auction
  const endsAt = firstEnd + Math.ceil((moment - firstEnd - auction.pause) / every) * every
  const begin = endsAt - length
  const placedBids = auction.bids.filter(({ after }) => begin + after <= moment)
  const price = placedBids.at(-1)?.price ?? auction.startPrice
  return { begin, endsAt, hasEnded: moment >= endsAt, bids: placedBids.length, price, step: bidStep(price) }
}

/** The service places late bids this long before the end of an auction. */
export const lateBy = 7 * minute

export const canBidLate = (endsAt: number) => endsAt - now() > lateBy

/** Auctions take no bids between two rounds. */
export const isOnSale = (goods: Goods) => goods.stock > 0 && !(isAuction(goods) && auctionRound(goods).hasEnded)

export type AuctionState = ReturnType<typeof auctionRound> & { soldTo?: number }

/** The state of an auction for shoppers who haven't bid. It stays the same after a sale, since the item isn't listed again. */
export function publicAuctionState(goods: AuctionGoods, moment = now()): AuctionState {
  const round = auctionRound(goods, moment)
  if (goods.stock) return round
  const sale = currentMarket().sales.get(goods.pid)
  if (sale) {
    const then = auctionRound(goods, sale.at)
    return { ...then, bids: then.bids + 1, endsAt: sale.at, hasEnded: true, price: sale.price, soldTo: sale.uid }
  }
  // It was sold before the market opened, so it shows how the last round ended.
  return round.hasEnded ? round : auctionRound(goods, round.endsAt - goods.auction.every)
}

export const endAuction = ({ pid }: Goods, price: number, uid: number) =>
  currentMarket().sales.set(pid, { price, at: now(), uid })

/** The state of an auction for the shopper who is asking. It includes their own bid. */
export const auctionStateForShopper = (goods: AuctionGoods, moment?: number): AuctionState =>
  (moment === undefined && currentMarket().auctionWithOwnBid?.(goods)) || publicAuctionState(goods, moment)

export const onSaleSince = (goods: Goods) => (isAuction(goods) ? publicAuctionState(goods).begin : goods.listedAt)

export const priceNow = (goods: Goods) => (isAuction(goods) ? auctionStateForShopper(goods).price : goods.price)

export const bidStep = (price: number) =>
  price < 1000 ? 10 : price < 5000 ? 100 : price < 10_000 ? 250 : price < 50_000 ? 500 : 1000
