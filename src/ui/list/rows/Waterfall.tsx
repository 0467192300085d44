import { useImperativeHandle, useMemo, useRef } from 'react'
import { type ItemsProps, useRenderedItems } from './items'
import { heightsOf } from './RowHeights'
import { VirtualRows, type VirtualRowsHandle } from './VirtualRows'

interface WaterfallProps<Item> extends ItemsProps<Item> {
  heightOf: (item: Item) => number
}

export function Waterfall<Item extends object>({ ref, list, items, renderItem, gap, inset, heightOf }: WaterfallProps<Item>) {
  const columns = [useRef<VirtualRowsHandle>(null), useRef<VirtualRowsHandle>(null)]
  const renderedItems = useRenderedItems(renderItem)
  const sides = useSides(items, heightOf)
  const cards = useMemo(
    () =>
      items.map((item, index) => {
        const card = renderedItems(item, index)
        return (
          <div key={card.key} style={{ paddingBottom: gap }}>
            {card}
          </div>
        )
      }),
    [items, renderedItems, gap],
  )
  useImperativeHandle(ref, () => ({
    scrollToItem: (index, barHeight) => {
      const side = sides[index] ?? 0
      const row = sides.slice(0, index).filter((other) => other === side).length
      columns[side]?.current?.scrollToRow(row, barHeight)
    },
  }))
  const setVisibleRange = (side: number) => (from: number, to: number) => {
    const indexes = items.flatMap((_, index) => (sides[index] === side ? index : []))
    list?.setVisibleRange(indexes[from] ?? 0, indexes[to] ?? items.length)
  }
  return (
    <div className="grid grid-cols-2 items-start" style={{ columnGap: gap, padding: `0 ${inset}px` }}>
      {columns.map((column, side) => (
        <VirtualRows
          key={side}
          ref={column}
          heights={list && heightsOf(list, side)}
          onRangeChange={setVisibleRange(side)}
          role="list"
          rows={cards.filter((_, index) => sides[index] === side)}
        />
      ))}
    </div>
  )
}

/** The column of each item: the shorter one when the item arrived. */
function useSides<Item extends object>(items: readonly Item[], heightOf: (item: Item) => number) {
  const fixedSides = useRef(new WeakMap<Item, number>())
  return useMemo(() => {
    /** How much higher the left column is than the right one. */
    let lead = 0
    return items.map((item) => {
      const side = fixedSides.current.get(item) ?? (lead > 0 ? 1 : 0)
      fixedSides.current.set(item, side)
      lead += side ? -heightOf(item) : heightOf(item)
      return side
    })
  }, [items, heightOf])
}
