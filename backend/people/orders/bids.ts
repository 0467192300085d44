import { type BidStatus, bidStatus } from '../../../src/api/orders/tabs.ts'
import { type AuctionPlan, auctionRound, bidStep, lateBy, publicAuctionState } from '../../catalogue/auctions.ts'
import { marketToday } from '../../catalogue/currentMarket.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { minute, now } from '../../catalogue/time.ts'
import { memoized } from '../../market.ts'
import type { Order } from './order.ts'
import { stages } from './stages.ts'

export interface Bid {
  goods: Goods & { auction: AuctionPlan }
  /** The shopper's maximum, in yen. The site raises the bid only as far as it needs to lead. */
  price: number
  isBuyNow: boolean
  endsAt: number
  /** When the service places a late bid. Other bidders don't see it before. */
  placedAt?: number
}

export const isPlaced = ({ placedAt = 0 }: Bid) => placedAt <= now()

type Paid = Pick<Order, 'bid' | 'paidAt'>

/** Of all shoppers of a market, by `pid`. */
const paidBids = memoized((_: object) => new Map<string, Order[]>())

export function recordBid(order: Order) {
  const pid = order.bid?.goods.pid ?? ''
  const bids = paidBids(marketToday())
  bids.set(pid, [...(bids.get(pid) ?? []), order])
}

export const hasRunningBid = ({ pid }: Goods) => (paidBids(marketToday()).get(pid) ?? []).some(({ stage }) => stage === 'bidding')

export const lateBidText = `将在竞拍结束前${lateBy / minute}分钟出价`

const placedAt = ({ bid, paidAt = 0 }: Paid) => Math.max(paidAt, bid?.placedAt ?? 0)

const rivalsOf = (order: Paid) =>
  (paidBids(marketToday()).get(order.bid?.goods.pid ?? '') ?? []).filter(
    (other) => other !== order && other.bid?.endsAt === order.bid?.endsAt && bidStatusOf(other) !== bidStatus.calledOff,
  )

const placedRivalsOf = (order: Paid) => rivalsOf(order).filter((other) => placedAt(other) <= now())

function isAbove(one: Paid, other: Paid) {
  const lead = (one.bid?.price ?? 0) - (other.bid?.price ?? 0)
  return lead > 0 || (lead === 0 && placedAt(one) < placedAt(other))
}

export const rivalBids = (order: Order, current: number) =>
  placedRivalsOf(order).map((other) => ({ sn: other.sn, price: Math.min(other.bid?.price ?? 0, current), at: placedAt(other) }))

/** The market's other shoppers raise the price only as far as the site needs to outbid the shopper. */
export function withRivals<Auction extends { price: number; bids: number }>(order: Paid, auction: Auction): Auction {
  const offers = placedRivalsOf(order).map(({ bid }) => bid?.price ?? 0)
  const ownPrice = order.bid?.price ?? 0
  const price = Math.max(auction.price, Math.min(Math.max(0, ...offers), ownPrice + bidStep(ownPrice)))
  return { ...auction, price, bids: auction.bids + offers.length }
}

/** When the invented bidders first exceed this bid, or `undefined` if they don't before the auction ends. */
function overtakenAt({ goods, price, endsAt }: Bid, from: number) {
  const isOver = (moment: number) => auctionRound(goods, moment).price > price
  let [under, over] = [from, endsAt - 1]
  if (isOver(under)) return under
  if (!isOver(over)) return undefined
  while (over - under > minute) {
    const middle = Math.round((under + over) / 2)
    if (isOver(middle)) over = middle
    else under = middle
  }
  return over
}

export function nextOfBid(order: Order) {
  const { bid, stage } = order
  if (!bid) return undefined
  const startedAt = Math.max(order.stageStartedAt, bid.placedAt ?? 0)
  if (stage === 'unpaid') return { to: 'expired' as const, at: bid.endsAt }
  if (stage === 'outbid') return { to: 'lost' as const, at: bid.endsAt }
  if (stage !== 'bidding') return undefined
  const rivals = rivalsOf(order).filter((other) => isAbove(other, order))
  // A late bid ends as soon as it can't win any more, so that the shopper has time for a higher one.
  const overtaken = Math.min(
    overtakenAt(bid, order.stageStartedAt) ?? Number.POSITIVE_INFINITY,
    ...rivals.map((other) => Math.max(startedAt, placedAt(other))),
  )
  return overtaken < bid.endsAt ? { to: 'outbid' as const, at: overtaken } : { to: 'won' as const, at: bid.endsAt }
}

/**
 * The price to which the site has raised the leading bid: one step above the others, up to its maximum. Without other bids, the
 * first price.
 */
export const raisedPrice = ({ price, bids }: Pick<ReturnType<typeof auctionRound>, 'price' | 'bids'>, bid: Bid) =>
  bids ? Math.min(bid.price, price + bidStep(price)) : price

export const priceWhenWon = (order: Paid, bid: Bid) =>
  raisedPrice(withRivals(order, auctionRound(bid.goods, bid.endsAt - 1)), bid)

/** Returns the order's bid once the site has it, which is after the payment. */
export const placedBid = ({ bid, stage }: Order) =>
  bid && isPlaced(bid) && ['bidding', 'outbid'].includes(stage) ? bid : undefined

/** An auction as its bidder sees it. Their own bid counts, and sets the price while it leads. */
export function auctionStateForBidder(goods: Bid['goods'], order: Order) {
  const bid = placedBid(order)
  if (!bid) return publicAuctionState(goods)
  const auction = withRivals(order, publicAuctionState(goods))
  const price = order.stage === 'bidding' ? raisedPrice(auction, bid) : auction.price
  return { ...auction, bids: auction.bids + 1, price, step: bidStep(price) }
}

export const bidStatusOf = ({ bid, stage }: Order): BidStatus | undefined =>
  bid ? bidStatus[stages[stage].bid ?? 'won'] : undefined
