import { type ReactElement, type Ref, useMemo } from 'react'

/** Draws an item, with a `key`. */
export type DrawItem<Item> = (item: Item, index: number) => ReactElement

export interface ItemsHandle {
  /** Brings an item to the top, under a bar of the given height. */
  scrollToItem: (index: number, barHeight?: number) => void
}

export interface ItemsProps<Item> {
  ref?: Ref<ItemsHandle>
  /** Whose items they are: it hears which are near the screen, and their heights are known when they are drawn anew, behind a tab for example. */
  list?: { seeNear: (from: number, to: number) => void }
  items: readonly Item[]
  draw: DrawItem<Item>
  /** Space between the cards, and beside them. */
  gap: number
  inset: number
}

/**
 * Each item as an entry of its list, so that a screen reader tells where one ends. Remembers what was drawn for as long as `draw` stays the
 * same: a new page then leaves the old cards alone.
 */
export function useDrawn<Item extends object>(draw: DrawItem<Item>): DrawItem<Item> {
  return useMemo(() => {
    const drawn = new WeakMap<Item, { index: number; element: ReactElement }>()
    return (item, index) => {
      const known = drawn.get(item)
      if (known?.index === index) return known.element
      const card = draw(item, index)
      const element = (
        // biome-ignore lint/a11y/useSemanticElements: its list holds it within a row or a column, where HTML allows no `li`
        <div key={card.key} role="listitem" className="grid grid-cols-1">
          {card}
        </div>
      )
      drawn.set(item, { index, element })
      return element
    }
  }, [draw])
}
