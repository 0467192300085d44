import { useImperativeHandle, useMemo, useRef } from 'react'
import { type ItemsProps, useDrawn } from './items'
import { NearRows, type NearRowsHandle } from './NearRows'
import { heightsOf } from './RowHeights'

/** Items one under another or, in columns, cards of one height side by side. */
export function ItemGrid<Item extends object>({
  ref,
  list,
  items,
  draw,
  gap,
  inset,
  columns,
}: ItemsProps<Item> & { columns: number }) {
  const near = useRef<NearRowsHandle>(null)
  const drawn = useDrawn(draw)
  const rows = useMemo(() => {
    if (columns === 1) return items.map(drawn)
    const look = {
      gap,
      padding: `0 ${inset}px ${gap}px`,
      gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
    }
    const cards = items.map(drawn)
    return Array.from({ length: Math.ceil(cards.length / columns) }, (_, row) => {
      const beside = cards.slice(row * columns, (row + 1) * columns)
      // A row is known by its first card, so that the reader keeps his place when rows further up come or go.
      return (
        <div key={beside[0]?.key} className="grid" style={look}>
          {beside}
        </div>
      )
    })
  }, [items, drawn, columns, gap, inset])
  useImperativeHandle(ref, () => ({
    scrollToItem: (index, barHeight) => near.current?.scrollToRow(Math.floor(index / columns), barHeight),
  }))
  const seeNear = (from: number, to: number) => list?.seeNear(from * columns, to * columns)
  return <NearRows ref={near} heights={list && heightsOf(list)} onNear={seeNear} role="list" rows={rows} />
}
