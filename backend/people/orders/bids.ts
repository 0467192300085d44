import { type AuctionPlan, auctionAt, auctionShown, bidStep } from '../../catalogue/auctions.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { minute } from '../../catalogue/time.ts'
import type { Order } from './order.ts'

/** What an order offers in an auction. */
export interface Bid {
  goods: Goods & { auction: AuctionPlan }
  /** The most that it may cost, in yen. The site raises the bid no further than others make it. */
  price: number
  /** At the auction's own price, without waiting for others. */
  isBuyNow: boolean
  endsAt: number
}

/** When others are first ready to pay more, if they are before the end. */
function overtakenAt({ goods, price, endsAt }: Bid, from: number) {
  const isOver = (moment: number) => auctionAt(goods, moment).price > price
  let [under, over] = [from, endsAt - 1]
  if (!isOver(over)) return undefined
  while (over - under > minute) {
    const middle = Math.round((under + over) / 2)
    if (isOver(middle)) over = middle
    else under = middle
  }
  return over
}

/** What comes next for a bid, and when. */
export function nextOfBid({ bid, stage, since }: Order) {
  if (!bid) return undefined
  if (stage === 'unpaid') return { to: 'expired' as const, at: bid.endsAt }
  if (stage === 'outbid') return { to: 'lost' as const, at: bid.endsAt }
  if (stage !== 'bidding') return undefined
  const overtaken = overtakenAt(bid, since)
  return overtaken ? { to: 'outbid' as const, at: overtaken } : { to: 'won' as const, at: bid.endsAt }
}

/**
 * How high the site has raised a bid that leads: a step above what others have offered, and never above its own price. Without others it
 * stays at the first price.
 */
export const raisedOver = ({ price, bids }: Pick<ReturnType<typeof auctionAt>, 'price' | 'bids'>, bid: Bid) =>
  bids ? Math.min(bid.price, price + bidStep(price)) : price

export const priceWhenWon = (bid: Bid) => raisedOver(auctionAt(bid.goods, bid.endsAt - 1), bid)

/** An auction as somebody sees it who has bid for it: his own bid counts, and makes the price while it leads. */
export function auctionFor(goods: Bid['goods'], { bid, stage }: Order) {
  const shown = auctionShown(goods)
  if (!bid || !['bidding', 'outbid'].includes(stage)) return shown
  return { ...shown, bids: shown.bids + 1, price: stage === 'bidding' ? raisedOver(shown, bid) : shown.price }
}

/** The codes by which the app knows what became of a bid. */
export const bidStatus = { running: 1, won: 2, lost: 3, calledOff: 4 } as const
export type BidStatus = (typeof bidStatus)[keyof typeof bidStatus]

export function bidStatusOf({ bid, stage }: Order): BidStatus | undefined {
  if (!bid) return undefined
  if (['unpaid', 'bidding', 'outbid'].includes(stage)) return bidStatus.running
  if (stage === 'lost') return bidStatus.lost
  return ['cancelled', 'expired', 'withdrawn', 'refunded'].includes(stage) ? bidStatus.calledOff : bidStatus.won
}
