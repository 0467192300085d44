import { type AuctionGoods, auctionRound, isAuction } from '../../../catalogue/auctions.ts'
import { sampleOf } from '../../../catalogue/detail/samples/index.ts'
import type { Goods } from '../../../catalogue/goods.ts'
import type { Random } from '../../../catalogue/random.ts'
import { day, minute, now } from '../../../catalogue/time.ts'
import type { Bid } from '../bids.ts'
import { furtherGoods } from './goods.ts'

export interface PastBid {
  daysAgo: number
  /** The bid as a part of the auction's final price. */
  share: number
  isRunning?: boolean
  isWithdrawn?: boolean
  isUnpaid?: boolean
}

export const pastBids: PastBid[] = [
  { daysAgo: 0.01, share: 1.1, isRunning: true, isUnpaid: true },
  { daysAgo: 0.03, share: 1.1, isRunning: true },
  { daysAgo: 1, share: 0.8, isRunning: true },
  { daysAgo: 4, share: 0.9 },
  { daysAgo: 8, share: 0.8 },
  { daysAgo: 17, share: 0.7 },
  { daysAgo: 23, share: 1.2, isWithdrawn: true },
]

/** The time that a running auction has left at least, so that members see it before it ends. */
const timeToSee = 60 * minute

const auctions = furtherGoods.filter(isAuction)
const isFree = (item: Goods, usedGoods: Set<Goods>) =>
  item.stock > 0 && !usedGoods.has(item) && !sampleOf(item) && !item.product.facts.has('forbidden')

/** Whether somebody who bid `price` at that moment has won, was outbid, or still waits, as `past` says. */
function isFitting(item: AuctionGoods, price: number, moment: number, { share, isRunning }: PastBid) {
  const round = auctionRound(item, moment)
  if (round.hasEnded || price <= round.price) return false
  const hasRightEnd = isRunning ? round.endsAt > now() + timeToSee : round.endsAt <= now()
  const latestPrice = auctionRound(item, Math.min(now(), round.endsAt - 1)).price
  const isOutbid = latestPrice > price
  return hasRightEnd && isOutbid === share < 1
}

export function choosePastBid(random: Random, usedGoods: Set<Goods>, moment: number, past: PastBid) {
  const priceFor = (item: Goods) => Math.round((item.price * past.share) / 100) * 100
  const chosen = random.firstOf(
    auctions,
    (item) => item.price > 2000 && isFree(item, usedGoods) && isFitting(item, priceFor(item), moment, past),
  )
  if (!chosen) return undefined
  usedGoods.add(chosen)
  return { goods: chosen, price: priceFor(chosen), isBuyNow: false, endsAt: auctionRound(chosen, moment).endsAt }
}

/**
 * Finds auctions of one seller that the member can have won that day. Nothing else of that seller is bought, so that nothing
 * could be bundled with them.
 */
export function chooseWon(random: Random, usedGoods: Set<Goods>, daysAgo: number, count: number): Bid[] {
  const endsAt = now() - daysAgo * day
  const sellers = new Set([...usedGoods].filter(isAuction).map(({ seller }) => seller))
  const fitting = auctions.filter(
    (item) =>
      isFree(item, usedGoods) && !sellers.has(item.seller) && item.price < 8000 && auctionRound(item, endsAt - 1).price > 1000,
  )
  const wonWith = (first: Goods) => fitting.filter(({ seller }) => seller === first.seller).slice(0, count)
  const first = random.firstOf(auctions, (item) => wonWith(item).length === count)
  const won = first ? wonWith(first) : []
  for (const item of won) usedGoods.add(item)
  return won.map((item) => ({ goods: item, price: Math.round(item.price / 50) * 100, isBuyNow: false, endsAt }))
}
