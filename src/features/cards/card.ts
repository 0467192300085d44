import type { ComponentType } from 'react'
import type { Reader } from '~/api/read'

/** One card of a page: what the back end configured, and the elements it shows. */
export interface Card<Conf = unknown, Item = unknown> {
  type: string
  page_card_id: string
  page_id: string
  conf: Conf
  list: Item[]
}

export interface CardViewProps<Conf, Item> {
  card: Card<Conf, Item>
  /** Tells the page of an accepted tap, after the tap's own effect has begun. */
  onCardClick: (value?: string, extra?: Record<string, unknown>) => void
}

/** How one type of card is read and drawn. */
export interface CardKind<Conf, Item> {
  conf: Reader<Conf>
  list: Reader<Item[]>
  View: ComponentType<CardViewProps<Conf, Item>>
}

/** Each file of `kinds/` is named after its type, and its default export is what this answers. */
export const cardKind = <Conf, Item>(
  conf: Reader<Conf>,
  list: Reader<Item[]>,
  View: ComponentType<CardViewProps<Conf, Item>>,
) => ({
  conf,
  list,
  View,
})

/** For cards that show no list. */
export const noList: Reader<never[]> = () => []
