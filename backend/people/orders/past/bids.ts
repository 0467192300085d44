import { auctionAt, isAuction } from '../../../catalogue/auctions.ts'
import type { Chance } from '../../../catalogue/chance.ts'
import { sampleBehind } from '../../../catalogue/detail/samples/index.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { bySeller } from '../../../catalogue/prices/bill.ts'
import { day, now } from '../../../catalogue/time.ts'
import type { Bid } from '../bids.ts'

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
  { daysAgo: 0.01, share: 1.1, isRunning: true, isUnpaid: true },
  { daysAgo: 0.03, share: 1.1, isRunning: true },
  { daysAgo: 0.5, share: 0.9, isRunning: true },
  { daysAgo: 1.9, share: 1.2 },
  { daysAgo: 4, share: 0.9 },
  { daysAgo: 8, share: 0.8 },
  { daysAgo: 17, share: 0.7 },
  { daysAgo: 23, share: 1.2, isWithdrawn: true },
]

const auctionsIn = (taken: Set<Goods>) =>
  goods.filter(isAuction).filter((item) => item.stock > 0 && !taken.has(item) && !sampleBehind(item))

/** Finds an auction in which the member can have made such a bid. */
export function choosePastBid(chance: Chance, taken: Set<Goods>, moment: number, { share, isRunning = false }: PastBid) {
  const fitting = auctionsIn(taken).flatMap((item): Bid[] => {
    const { endsAt, hasEnded, price: then } = auctionAt(item, moment)
    const price = Math.round((item.price * share) / 100) * 100
    const isOvertaken = auctionAt(item, Math.min(now(), endsAt - 1)).price > price
    const fits = isRunning === now() < endsAt && price > then && isOvertaken === share < 1 && item.price > 2000
    return fits && !hasEnded ? [{ goods: item, price, isBuyNow: false, endsAt }] : []
  })
  const chosen = fitting.length ? chance.oneOf(fitting) : undefined
  if (chosen) taken.add(chosen.goods)
  return chosen
}

/** Finds two auctions of one seller that ended together so many days ago, and that the member can have won. */
export function chooseWonPair(chance: Chance, taken: Set<Goods>, daysAgo: number): Bid[] {
  const endsAt = now() - daysAgo * day
  const all = auctionsIn(taken).filter((item) => item.price < 8000 && auctionAt(item, endsAt - 1).price > 1000)
  const several = bySeller(all.map((item) => ({ goods: item }))).filter(([, some]) => some.length > 1)
  const pair = several.length
    ? chance
        .oneOf(several)[1]
        .slice(0, 2)
        .map((one) => one.goods)
    : []
  for (const item of pair) taken.add(item)
  return pair.map((item) => ({ goods: item, price: Math.round(item.price / 50) * 100, isBuyNow: false, endsAt }))
}
