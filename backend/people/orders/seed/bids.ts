import { auctionAt, isAuction } from '../../../catalogue/auctions.ts'
import { sampleBehind } from '../../../catalogue/detail/samples/index.ts'
import type { Goods } from '../../../catalogue/goods.ts'
import type { Random } from '../../../catalogue/random.ts'
import { day, now } from '../../../catalogue/time.ts'
import type { Bid } from '../bids.ts'
import { furtherGoods } from './goods.ts'

/** A bid that a member once made. */
export interface PastBid {
  daysAgo: number
  /** What the member offered, as a part of the price that the auction reaches in the end. */
  share: number
  isRunning?: boolean
  isWithdrawn?: boolean
  isUnpaid?: boolean
}

export const pastBids: PastBid[] = [
  // This one wins, and needs a seller of its own, so it has the first choice.
  { daysAgo: 1.9, share: 1.2 },
  { daysAgo: 0.01, share: 1.1, isRunning: true, isUnpaid: true },
  { daysAgo: 0.03, share: 1.1, isRunning: true },
  { daysAgo: 0.5, share: 0.9, isRunning: true },
  { daysAgo: 4, share: 0.9 },
  { daysAgo: 8, share: 0.8 },
  { daysAgo: 17, share: 0.7 },
  { daysAgo: 23, share: 1.2, isWithdrawn: true },
]

const auctions = furtherGoods.filter(isAuction)
const isFree = (item: Goods, taken: Set<Goods>) => item.stock > 0 && !taken.has(item) && !sampleBehind(item)

/**
 * Finds an auction in which the member can have made such a bid. What the member has won alone is from a seller of its own, so that nothing
 * else could be bundled with it.
 */
export function choosePastBid(random: Random, taken: Set<Goods>, moment: number, { share, isRunning = false }: PastBid) {
  const priceFor = ({ price }: Goods) => Math.round((price * share) / 100) * 100
  const isWon = !isRunning && share > 1
  const sellers = new Set([...taken].filter(isAuction).map(({ seller }) => seller))
  const chosen = random.firstOf(auctions, (item) => {
    if (isWon && sellers.has(item.seller)) return false
    const { endsAt, hasEnded, price: then } = auctionAt(item, moment)
    const price = priceFor(item)
    const isOvertaken = auctionAt(item, Math.min(now(), endsAt - 1)).price > price
    const fits = isRunning === now() < endsAt && price > then && isOvertaken === share < 1 && item.price > 2000
    return fits && !hasEnded && isFree(item, taken)
  })
  if (!chosen) return undefined
  taken.add(chosen)
  return { goods: chosen, price: priceFor(chosen), isBuyNow: false, endsAt: auctionAt(chosen, moment).endsAt }
}

/** Finds two auctions of one seller that ended together so many days ago, and that the member can have won. */
export function chooseWonPair(random: Random, taken: Set<Goods>, daysAgo: number): Bid[] {
  const endsAt = now() - daysAgo * day
  const fitting = auctions.filter((item) => isFree(item, taken) && item.price < 8000 && auctionAt(item, endsAt - 1).price > 1000)
  const pairWith = (first: Goods) => fitting.filter(({ seller }) => seller === first.seller).slice(0, 2)
  const first = random.firstOf(auctions, (item) => pairWith(item).length > 1)
  const pair = first ? pairWith(first) : []
  for (const item of pair) taken.add(item)
  return pair.map((item) => ({ goods: item, price: Math.round(item.price / 50) * 100, isBuyNow: false, endsAt }))
}
