import { useImperativeHandle, useMemo, useRef } from 'react'
import { type ItemsProps, useRenderedItems } from './items'
import { heightsOf } from './RowHeights'
import { VirtualRows, type VirtualRowsHandle } from './VirtualRows'

interface WaterfallProps<Item> extends ItemsProps<Item> {
  heightOf: (item: Item) => number
}

export function Waterfall<Item extends object>({ ref, list, items, renderItem, gap, inset, heightOf }: WaterfallProps<Item>) {
  const handles = [useRef<VirtualRowsHandle>(null), useRef<VirtualRowsHandle>(null)]
  const columns = useColumns(items, heightOf)
  const renderedItems = useRenderedItems(renderItem)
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
      for (const [side, indexes] of columns.entries()) {
        if (indexes.includes(index)) handles[side]?.current?.scrollToRow(indexes.indexOf(index), barHeight)
      }
    },
  }))
  return (
    <div className="grid grid-cols-2 items-start" style={{ columnGap: gap, padding: `0 ${inset}px` }}>
      {columns.map((indexes, side) => (
        <VirtualRows
          key={side}
          ref={handles[side]}
          heights={list && heightsOf(list, side)}
          onRangeChange={(from, to) => list?.setVisibleRange(indexes[from] ?? 0, indexes[to] ?? items.length)}
          role="list"
          rows={indexes.flatMap((index) => cards[index] ?? [])}
        />
      ))}
    </div>
  )
}

/**
 * Returns the indexes of the items in each column. An item goes into the column that is shorter when it arrives, and stays there.
 */
function useColumns<Item extends object>(items: readonly Item[], heightOf: (item: Item) => number) {
  const fixedSides = useRef(new WeakMap<Item, number>())
  return useMemo(() => {
    const columns: number[][] = [[], []]
    /** How much higher the left column is than the right one. */
    let lead = 0
    for (const [index, item] of items.entries()) {
      const side = fixedSides.current.get(item) ?? (lead > 0 ? 1 : 0)
      fixedSides.current.set(item, side)
      columns[side]?.push(index)
      lead += side ? -heightOf(item) : heightOf(item)
    }
    return columns
  }, [items, heightOf])
}
