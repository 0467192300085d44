import type { Shopper } from '../../market.ts'

/** Unless a card has a `page_card_id`, its place on the page becomes its id. */
export interface CardData {
  type: string
  page_card_id?: string
  conf?: unknown
  list?: unknown
}

/**
 * A page of cards, made again for each request, since prices and times change. Its file has its name in `cardPages`, or its id.
 */
interface PageData {
  title: string
  conf?: Record<string, unknown>
  cards: CardData[]
  /** The cards behind the tabs of the page, by the `page_id` of each tab. */
  tabs?: Record<string, CardData[]>
}

export type MakePage = (visitor?: Shopper) => PageData

export const page =
  (title: string, cards: () => CardData[], conf?: PageData['conf']): MakePage =>
  () => ({ title, conf, cards: cards() })
