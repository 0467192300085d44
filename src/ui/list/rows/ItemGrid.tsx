import { useImperativeHandle, useMemo, useRef } from 'react'
import { type ItemsProps, useRenderedItems } from './items'
import { heightsOf } from './RowHeights'
import { VirtualRows, type VirtualRowsHandle } from './VirtualRows'

export function ItemGrid<Item extends object>({
  ref,
  list,
  items,
  renderItem,
  gap,
  inset,
  columns,
}: ItemsProps<Item> & { columns: number }) {
  const near = useRef<VirtualRowsHandle>(null)
  const renderedItems = useRenderedItems(renderItem)
  const rows = useMemo(() => {
    if (columns === 1) return items.map(renderedItems)
    const look = {
      gap,
      padding: `0 ${inset}px ${gap}px`,
      gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
    }
    const cards = items.map(renderedItems)
    return Array.from({ length: Math.ceil(cards.length / columns) }, (_, row) => {
      const beside = cards.slice(row * columns, (row + 1) * columns)
      // A row has the key of its first card, so that the user keeps their place when rows above come or go.
      return (
        <div key={beside[0]?.key} className="grid" style={look}>
          {beside}
        </div>
      )
    })
  }, [items, renderedItems, columns, gap, inset])
  useImperativeHandle(ref, () => ({
    scrollToItem: (index, barHeight) => near.current?.scrollToRow(Math.floor(index / columns), barHeight),
  }))
  const setVisibleRange = (from: number, to: number) => list?.setVisibleRange(from * columns, to * columns)
  return <VirtualRows ref={near} heights={list && heightsOf(list)} onNear={setVisibleRange} role="list" rows={rows} />
}
