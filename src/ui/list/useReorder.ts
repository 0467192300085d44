import { type DragEvent, type PointerEvent, useEffect, useRef, useState } from 'react'
import { useLongPress } from '~/ui/input/useLongPress'

const scrollZone = 36
const pixelsPerFrame = 7

export function useReorder<Item>(items: readonly Item[], onChange: (items: Item[]) => void) {
  const row = useRef<HTMLDivElement>(null)
  const touch = useRef({ item: undefined as Item | undefined, pointer: 0, x: 0 })
  const [lifted, setLifted] = useState<Item>()

  const itemAt = (x: number) =>
    items[[...(row.current?.children ?? [])].findIndex((child) => x < child.getBoundingClientRect().right)]
  const follow = () => {
    const target = itemAt(touch.current.x)
    if (lifted === undefined || target === undefined || target === lifted) return
    const others = items.filter((item) => item !== lifted)
    onChange(others.toSpliced(items.indexOf(target), 0, lifted))
  }
  const newest = useRef({ lifted, follow })
  newest.current = { lifted, follow }

  // Keeps the row from scrolling while the user drags something in it. Browsers obey this only from a listener that existed
  // before the touch.
  useEffect(() => {
    const { current } = row
    const preventScrolling = (event: TouchEvent) => newest.current.lifted !== undefined && event.preventDefault()
    current?.addEventListener('touchmove', preventScrolling, { passive: false })
    return () => current?.removeEventListener('touchmove', preventScrolling)
  }, [])
  useEffect(() => {
    const { current } = row
    if (!current || lifted === undefined) return
    let frame = requestAnimationFrame(function scroll() {
      const { left, right } = current.getBoundingClientRect()
      const { x } = touch.current
      const step = x < left + scrollZone ? -pixelsPerFrame : x > right - scrollZone ? pixelsPerFrame : 0
      if (step) {
        current.scrollLeft += step
        newest.current.follow()
      }
      frame = requestAnimationFrame(scroll)
    })
    return () => cancelAnimationFrame(frame)
  }, [lifted])

  const drop = () => setLifted(undefined)
  return {
    row,
    lifted,
    /** Handlers for the element around the row. */
    containerHandlers: useLongPress(() => {
      const { item, pointer } = touch.current
      setLifted(item)
      // The dragged row moves in the page, and pointer capture keeps the finger on it.
      if (item !== undefined) row.current?.setPointerCapture(pointer)
      return item !== undefined
    }),
    /** Handlers for the row itself. */
    rowHandlers: {
      onPointerDown: ({ clientX, pointerId }: PointerEvent) => {
        touch.current = { item: itemAt(clientX), pointer: pointerId, x: clientX }
      },
      onPointerMove: ({ clientX }: PointerEvent) => {
        touch.current.x = clientX
        follow()
      },
      onPointerUp: drop,
      onPointerCancel: drop,
      /** Turns off the browser's own dragging of pictures. */
      onDragStart: (event: DragEvent) => event.preventDefault(),
    },
  }
}
