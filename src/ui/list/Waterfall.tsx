import { useImperativeHandle, useMemo, useRef } from 'react'
import { Virtualizer, type VirtualizerHandle } from 'virtua'
import { type ItemsProps, readyBeyondScreen, useDrawn, useRoomAbove } from './items'

/** Cards of unequal heights in two columns. Each goes where there is most room, and stays there. */
export function Waterfall<Item extends object>({
  ref,
  scroller,
  items,
  draw,
  gap,
  inset,
  heightOf,
}: ItemsProps<Item> & { heightOf: (item: Item) => number }) {
  const virtualizers = [useRef<VirtualizerHandle>(null), useRef<VirtualizerHandle>(null)]
  const { element, room } = useRoomAbove()
  const drawn = useDrawn(draw)
  const sides = useSides(items, heightOf)
  const columns = useMemo(
    () =>
      [0, 1].map((side) =>
        items.flatMap((item, index) =>
          sides[index] === side
            ? [
                <div key={drawn(item, index).key} style={{ paddingBottom: gap }}>
                  {drawn(item, index)}
                </div>,
              ]
            : [],
        ),
      ),
    [items, sides, drawn, gap],
  )
  useImperativeHandle(ref, () => ({
    scrollToItem: (index, barHeight = 0) => {
      const side = sides[index] ?? 0
      const place = sides.slice(0, index).filter((other) => other === side).length
      virtualizers[side]?.current?.scrollToIndex(place, { offset: -barHeight, smooth: true })
    },
  }))
  return (
    <div ref={element} className="grid grid-cols-2 items-start" style={{ gap, padding: `0 ${inset}px` }}>
      {columns.map((cards, side) => (
        <div key={side}>
          <Virtualizer ref={virtualizers[side]} scrollRef={scroller} startMargin={room} bufferSize={readyBeyondScreen}>
            {cards}
          </Virtualizer>
        </div>
      ))}
    </div>
  )
}

/** Which column each item is in: the shorter one at the time it came. */
function useSides<Item extends object>(items: readonly Item[], heightOf: (item: Item) => number) {
  const settled = useRef(new WeakMap<Item, number>())
  return useMemo(() => {
    /** How much higher the left column is. */
    let lead = 0
    return items.map((item) => {
      const side = settled.current.get(item) ?? (lead > 0 ? 1 : 0)
      settled.current.set(item, side)
      lead += side ? -heightOf(item) : heightOf(item)
      return side
    })
  }, [items, heightOf])
}
