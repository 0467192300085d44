import { observer } from 'mobx-react-lite'
import type { ComponentType, ReactNode } from 'react'
import type { Reader } from '~/api/client/read'

export interface Card<Conf = unknown, Item = unknown> {
  type: string
  page_card_id: string
  page_id: string
  conf: Conf
  list: Item[]
}

export interface CardViewProps<Conf, Item> {
  card: Card<Conf, Item>
  /** Reports a tap on the card, after its effect has begun. */
  onCardClick: (value?: string, extra?: Record<string, unknown>) => void
}

export interface CardKind<Conf, Item> {
  conf: Reader<Conf>
  list: Reader<Item[]>
  View: ComponentType<CardViewProps<Conf, Item>>
}

/**
 * Describes a type of card. Each file in `kinds/` is named after its type, and exports what this returns. `View` is an observer.
 */
export const cardKind = <Conf, Item>(
  conf: Reader<Conf>,
  list: Reader<Item[]>,
  View: (props: CardViewProps<Conf, Item>) => ReactNode,
): CardKind<Conf, Item> => ({ conf, list, View: observer(View) })

export const noList: Reader<never[]> = () => []
