import { useImperativeHandle, useMemo, useRef } from 'react'
import { Virtualizer, type VirtualizerHandle } from 'virtua'
import { type ItemsProps, readyBeyondScreen, useDrawn, useRoomAbove } from './items'

/** Items one under another or, in columns, cards of one height side by side. Only those near the screen are in the page. */
export function Rows<Item extends object>({
  ref,
  scroller,
  items,
  draw,
  gap,
  inset,
  columns,
}: ItemsProps<Item> & { columns: number }) {
  const virtualizer = useRef<VirtualizerHandle>(null)
  const { element, room } = useRoomAbove()
  const drawn = useDrawn(draw)
  const rows = useMemo(() => {
    if (columns === 1) return items.map(drawn)
    const look = {
      gap,
      padding: `0 ${inset}px ${gap}px`,
      gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
    }
    return Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => (
      <div key={row} className="grid" style={look}>
        {items.slice(row * columns, (row + 1) * columns).map((item, column) => drawn(item, row * columns + column))}
      </div>
    ))
  }, [items, drawn, columns, gap, inset])
  useImperativeHandle(ref, () => ({
    scrollToItem: (index, barHeight = 0) =>
      virtualizer.current?.scrollToIndex(Math.floor(index / columns), { offset: -barHeight, smooth: true }),
  }))
  return (
    <div ref={element}>
      <Virtualizer ref={virtualizer} scrollRef={scroller} startMargin={room} bufferSize={readyBeyondScreen}>
        {rows}
      </Virtualizer>
    </div>
  )
}
