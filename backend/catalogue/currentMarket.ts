import { AsyncLocalStorage } from 'node:async_hooks'
import type { AuctionPlan, AuctionShown } from './auctions.ts'
import type { Goods } from './goods.ts'
import type { Post } from './posts/posts.ts'

/** What is different on one market from the catalogue that all markets share. */
export interface MarketState {
  /** By how many milliseconds the market's clock is ahead of the real time. */
  ahead: number
  /** How many minutes its visitor's clock is behind UTC: -480 in Shanghai. */
  behind?: number
  /** How many pieces of each item this market has sold, by the id of the goods. */
  sold: Map<string, number>
  /** Prices that sellers have lowered on this market for a while, by the id of the goods. */
  prices: Map<string, { price: number; until: number }>
  /** The price, the time and the buyer of auctioned goods whose last piece was sold on this market, by the id of the goods. */
  sales: Map<string, { price: number; at: number; uid: number }>
  /** Goods that were put on sale after this market opened, by their ids. */
  arrived: Map<string, Goods>
  /** Goods that shoppers of this market have named by a link, by their ids. No list shows them. */
  requested: Map<string, Goods>
  /** Posts that shoppers of this market have written about their goods. */
  posts: Set<Post>
  /** The market as it is today. It is set while something is acted out at another moment, or while a shopper looks around. */
  today?: MarketState
  /**
   * Whether a list may show an item to the shopper who is looking around, since they haven't blocked it. On the page of `visitedSeller` they
   * sees that seller's goods even so.
   */
  isWelcome?: (goods: Goods, visitedSeller?: string) => boolean
  /** How an auction stands in which the shopper who is looking around has bid. Nothing for any other auction. */
  auctionWithOwnBid?: (goods: Goods & { auction: AuctionPlan }) => AuctionShown | undefined
}

const answering = new AsyncLocalStorage<MarketState>()
const nowhere: MarketState = {
  ahead: 0,
  sold: new Map(),
  prices: new Map(),
  sales: new Map(),
  arrived: new Map(),
  requested: new Map(),
  posts: new Set(),
}

/** The market that the present request belongs to. */
export const currentMarket = () => answering.getStore() ?? nowhere
export const today = () => currentMarket().today ?? currentMarket()
/** Whether a list may show an item to the shopper who is asking. Every function that makes a list for shoppers has to ask this. */
export const isWelcome = (goods: Goods, visitedSeller?: string) => currentMarket().isWelcome?.(goods, visitedSeller) ?? true
export const inMarket = <Answer>(market: MarketState, act: () => Answer) => answering.run(market, act)
