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
  const rowsHandle = useRef<VirtualRowsHandle>(null)
  const renderedItems = useRenderedItems(renderItem)
  const rows = useMemo(() => {
    if (columns === 1) return items.map(renderedItems)
    const rowStyle = {
      gap,
      padding: `0 ${inset}px ${gap}px`,
      gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
    }
    const cards = items.map(renderedItems)
    return Array.from({ length: Math.ceil(cards.length / columns) }, (_, row) => {
      const cells = cards.slice(row * columns, (row + 1) * columns)
      // A row has the key of its first card, so that the user keeps their place when rows above come or go.
      return (
        <div key={cells[0]?.key} className="grid" style={rowStyle}>
          {cells}
        </div>
      )
    })
  }, [items, renderedItems, columns, gap, inset])
  useImperativeHandle(ref, () => ({
    scrollToItem: (index, barHeight) => rowsHandle.current?.scrollToRow(Math.floor(index / columns), barHeight),
  }))
  const setVisibleRange = (from: number, to: number) => list?.setVisibleRange(from * columns, to * columns)
  return (
    <VirtualRows ref={rowsHandle} heights={list && heightsOf(list)} onRangeChange={setVisibleRange} role="list" rows={rows} />
  )
}
