import { type ReactElement, type Ref, type RefObject, useLayoutEffect, useMemo, useRef, useState } from 'react'

/** Draws an item, with a `key`. */
export type DrawItem<Item> = (item: Item, index: number) => ReactElement

export interface ItemsHandle {
  /** Brings an item to the top, under a bar of the given height. */
  scrollToItem: (index: number, barHeight?: number) => void
}

export interface ItemsProps<Item> {
  ref?: Ref<ItemsHandle>
  scroller: RefObject<HTMLElement | null>
  items: readonly Item[]
  draw: DrawItem<Item>
  /** Space between the cards, and beside them. */
  gap: number
  inset: number
}

/** How far beyond the screen items are kept ready, so that a fling meets no white. */
export const readyBeyondScreen = 400

/** Remembers what was drawn for as long as `draw` stays the same: a new page then leaves the old cards alone. */
export function useDrawn<Item extends object>(draw: DrawItem<Item>): DrawItem<Item> {
  return useMemo(() => {
    const drawn = new WeakMap<Item, { index: number; element: ReactElement }>()
    return (item, index) => {
      const known = drawn.get(item)
      if (known?.index === index) return known.element
      const element = draw(item, index)
      drawn.set(item, { index, element })
      return element
    }
  }, [draw])
}

/** How much lies above an element in its scroller. Looked up when the content changes its height, never while it scrolls. */
export function useRoomAbove() {
  const element = useRef<HTMLDivElement>(null)
  const [room, setRoom] = useState(0)
  useLayoutEffect(() => {
    const measure = () => setRoom(element.current?.offsetTop ?? 0)
    measure()
    const watcher = new ResizeObserver(measure)
    if (element.current?.parentElement) watcher.observe(element.current.parentElement)
    return () => watcher.disconnect()
  }, [])
  return { element, room }
}
