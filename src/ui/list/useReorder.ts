import { type DragEvent, type PointerEvent, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useLongPress } from '~/ui/input/useLongPress'

export function useReorder<Item>(items: readonly Item[], onChange: (items: Item[]) => void) {
  const row = useRef<HTMLDivElement>(null)
  const finger = useRef({ pointerId: 0, x: 0 })
  const [lifted, setLifted] = useState<Item>()
  const isDragging = lifted !== undefined

  const findItemUnderFinger = () => {
    const places = [...(row.current?.children ?? [])].map((child) => child.getBoundingClientRect())
    return items[places.findIndex(({ right }) => finger.current.x < right)]
  }
  const lift = () => {
    const item = findItemUnderFinger()
    if (item === undefined) return false
    setLifted(item)
    // The dragged row moves in the page, and pointer capture keeps the finger on it.
    row.current?.setPointerCapture(finger.current.pointerId)
    return true
  }
  const moveLifted = () => {
    const target = findItemUnderFinger()
    if (!isDragging || target === undefined || target === lifted) return
    const others = items.filter((item) => item !== lifted)
    onChange(others.toSpliced(items.indexOf(target), 0, lifted))
  }
  const drop = () => setLifted(undefined)

  usePreventedScrolling(row, isDragging)
  useScrollingAtEnds(row, isDragging, finger)
  return {
    row,
    lifted,
    /** Handlers for the element around the row. */
    containerHandlers: useLongPress(lift),
    /** Handlers for the row itself. */
    rowHandlers: {
      onPointerDown: ({ pointerId, clientX }: PointerEvent) => {
        finger.current = { pointerId, x: clientX }
      },
      onPointerMove: ({ clientX }: PointerEvent) => {
        finger.current.x = clientX
        moveLifted()
      },
      onScroll: moveLifted,
      onPointerUp: drop,
      onPointerCancel: drop,
      /** Turns off the browser's own dragging of pictures. */
      onDragStart: (event: DragEvent) => event.preventDefault(),
    },
  }
}

type Row = RefObject<HTMLElement | null>

/** Keeps the finger from scrolling the row while it drags an item. */
function usePreventedScrolling(row: Row, isDragging: boolean) {
  const preventScrolling = useEffectEvent((event: TouchEvent) => isDragging && event.preventDefault())
  // Browsers obey this only from a listener that existed before the touch.
  useEffect(() => {
    const { current } = row
    current?.addEventListener('touchmove', preventScrolling, { passive: false })
    return () => current?.removeEventListener('touchmove', preventScrolling)
  }, [row])
}

const endWidth = 36
const pixelsPerFrame = 7

/** Scrolls the row while an item is dragged to one of its ends. */
function useScrollingAtEnds(row: Row, isDragging: boolean, finger: RefObject<{ x: number }>) {
  const scroll = useEffectEvent(() => {
    if (!row.current) return
    const { left, right } = row.current.getBoundingClientRect()
    const { x } = finger.current
    if (x < left + endWidth) row.current.scrollLeft -= pixelsPerFrame
    if (x > right - endWidth) row.current.scrollLeft += pixelsPerFrame
  })
  useEffect(() => {
    if (!isDragging) return
    let frame = requestAnimationFrame(function scrollOn() {
      scroll()
      frame = requestAnimationFrame(scrollOn)
    })
    return () => cancelAnimationFrame(frame)
  }, [isDragging])
}
