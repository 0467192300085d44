import { AsyncLocalStorage } from 'node:async_hooks'
import type { AuctionPlan, AuctionState } from './auctions.ts'
import type { Goods } from './goods.ts'
import type { Post } from './posts/posts.ts'

/** The changes of one market to the catalogue that all markets share. */
export class MarketState {
  /** The milliseconds by which the market's clock is ahead of the real time. */
  ahead = 0
  /** Pieces, by item id. */
  readonly sold = new Map<string, number>()
  /** Prices that sellers have lowered for a while, by item id. */
  readonly prices = new Map<string, { price: number; until: number }>()
  /** Auctions that ended with a sale, by item id. */
  readonly sales = new Map<string, { price: number; at: number; uid: number }>()
  /** Items that were put on sale after this market opened, by id. */
  readonly arrived = new Map<string, Goods>()
  /** Items that shoppers have requested by link, by id. No list shows them. */
  readonly requested = new Map<string, Goods>()
  readonly posts = new Set<Post>()
  /** The real market, if this is a copy of it for another moment or for one shopper. */
  today?: MarketState
  /**
   * Whether a list may show an item to the shopper who is asking: false if they have blocked it or its seller. On the page of
   * `visitedSeller`, only blocked items are left out.
   */
  isNotBlocked?: (goods: Goods, visitedSeller?: string) => boolean
  auctionWithOwnBid?: (goods: Goods & { auction: AuctionPlan }) => AuctionState | undefined
}

const storage = new AsyncLocalStorage<MarketState>()
const nowhere = new MarketState()

export const currentMarket = () => storage.getStore() ?? nowhere
export const marketToday = () => currentMarket().today ?? currentMarket()
/** Every list for shoppers must check this. */
export const isNotBlocked = (goods: Goods, visitedSeller?: string) => currentMarket().isNotBlocked?.(goods, visitedSeller) ?? true
export const runInMarket = <Result>(market: MarketState, act: () => Result) => storage.run(market, act)
