import { AsyncLocalStorage } from 'node:async_hooks'
import type { AuctionPlan, AuctionShown } from './auctions.ts'
import type { Goods } from './goods.ts'
import type { Post } from './posts/posts.ts'

/** In what one market differs from the catalogue that all of them share. */
export interface Here {
  /** By how many milliseconds its clock is ahead. */
  ahead: number
  /** How many minutes its visitor's clock is behind UTC: -480 in Shanghai. */
  behind?: number
  /** How many pieces of each goods were sold there. */
  sold: Map<string, number>
  /** What sellers ask there for a while in place of their first price, by the id of the goods. */
  prices: Map<string, { price: number; until: number }>
  /** What the last piece of an auctioned goods was sold for there, when, and to whom, by the id of the goods. */
  sales: Map<string, { price: number; at: number; uid: number }>
  /** What was put on sale there since it opened, by its id. */
  arrived: Map<string, Goods>
  /** What shoppers there have asked for by its address, by its id. No list shows it. */
  requested: Map<string, Goods>
  /** What its shoppers have told of their goods, for all to read. */
  posts: Set<Post>
  /** How the market is today, while another moment is lived through, or somebody looks around. */
  today?: Here
  /** Whether the shopper who looks around wants to come across a goods, there or on the page of the seller whom he visits. */
  isWelcome?: (goods: Goods, visitedSeller?: string) => boolean
  /** An auction for which the shopper who looks around has bid. Nothing for all others. */
  auctionWithOwnBid?: (goods: Goods & { auction: AuctionPlan }) => AuctionShown | undefined
}

const answering = new AsyncLocalStorage<Here>()
const nowhere: Here = {
  ahead: 0,
  sold: new Map(),
  prices: new Map(),
  sales: new Map(),
  arrived: new Map(),
  requested: new Map(),
  posts: new Set(),
}

/** The market that is being asked. */
export const here = () => answering.getStore() ?? nowhere
export const today = () => here().today ?? here()
/** Whether a list may show a goods to the shopper who is asking. All that make lists for shoppers go by it. */
export const isWelcome = (goods: Goods, visitedSeller?: string) => here().isWelcome?.(goods, visitedSeller) ?? true
export const inMarket = <Answer>(market: Here, act: () => Answer) => answering.run(market, act)
