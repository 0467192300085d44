import { observer } from 'mobx-react-lite'
import type { ComponentType, ReactNode } from 'react'
import type { Reader } from '~/api/road/read'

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

/** Each file of `kinds/` is named after its type, and its default export is what this answers. `View` observes what it reads. */
export const cardKind = <Conf, Item>(
  conf: Reader<Conf>,
  list: Reader<Item[]>,
  View: (props: CardViewProps<Conf, Item>) => ReactNode,
): CardKind<Conf, Item> => ({ conf, list, View: observer(View) })

/** For cards that show no list. */
export const noList: Reader<never[]> = () => []
