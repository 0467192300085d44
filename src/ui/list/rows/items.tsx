import { type ReactElement, type Ref, useMemo } from 'react'

/** Renders an item, with a `key`. */
export type RenderItem<Item> = (item: Item, index: number) => ReactElement

export interface ItemsHandle {
  scrollToItem: (index: number, barHeight?: number) => void
}

export interface ItemsProps<Item> {
  ref?: Ref<ItemsHandle>
  /** The list of the items. It learns which of them are near the screen, and stores their heights for the next rendering. */
  list?: { setVisibleRange: (from: number, to: number) => void }
  items: readonly Item[]
  renderItem: RenderItem<Item>
  gap: number
  inset: number
}

/**
 * Renders each item as an entry of a list, so that screen readers say where one ends. Rendered items are kept as long as
 * `renderItem` stays the same, so that a new page doesn't render the old cards again.
 */
export function useRenderedItems<Item extends object>(renderItem: RenderItem<Item>): RenderItem<Item> {
  return useMemo(() => {
    const rendered = new WeakMap<Item, { index: number; element: ReactElement }>()
    return (item, index) => {
      const previous = rendered.get(item)
      if (previous?.index === index) return previous.element
      const card = renderItem(item, index)
      const element = (
        // biome-ignore lint/a11y/useSemanticElements: its list holds it within a row or a column, where HTML allows no `li`
        <div key={card.key} role="listitem" className="grid grid-cols-1">
          {card}
        </div>
      )
      rendered.set(item, { index, element })
      return element
    }
  }, [renderItem])
}
