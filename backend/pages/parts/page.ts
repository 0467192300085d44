import type { Shopper } from '../../market.ts'

/** One card as the back end's editors lay it out. Its `page_card_id` is its place on the page, unless it has one of its own. */
export interface CardData {
  type: string
  page_card_id?: string
  conf?: unknown
  list?: unknown
}

/** A page of cards. The file is called like the page in `cardPages`, or like its id, and `default` makes it anew for each request: prices and times move on. */
interface PageData {
  title: string
  conf?: Record<string, unknown>
  cards: CardData[]
  /** What the tabs of its `tabs` cards show, by the `page_id` of the tab. */
  tabs?: Record<string, CardData[]>
}

export type MakePage = (visitor?: Shopper) => PageData
