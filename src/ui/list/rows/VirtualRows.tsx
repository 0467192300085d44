import {
  type ReactElement,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { scrollerOf, titleBarHeight } from '../Scroller'
import { smoothScrollTo } from '../smoothScroll'
import { RowHeights } from './RowHeights'

export interface VirtualRowsHandle {
  scrollToRow: (row: number, barHeight?: number) => void
}

interface VirtualRowsProps {
  ref?: Ref<VirtualRowsHandle>
  /** The heights from an earlier rendering. */
  heights?: RowHeights
  onNear?: (from: number, to: number) => void
  role?: 'list'
  /** The rows, each with a `key`. */
  rows: readonly ReactElement[]
}

const pixelsBeyondScreen = 1200

/**
 * When rows are replaced, Safari first lays out the page without the old and the new ones. If the list is too short then, the page
 * scrolls back. So the list has a fixed height until all rows are there.
 */
const isSafari = !globalThis.CSS?.supports('overflow-anchor', 'auto')

/**
 * Renders only the rows near the screen, with an empty box above and below them. It doesn't listen to scrolling: it renders other
 * rows when one of these boxes comes near the screen.
 */
export function VirtualRows({ ref, heights: known, onNear, role, rows }: VirtualRowsProps) {
  const above = useRef<HTMLDivElement>(null)
  const shown = useRef<HTMLDivElement>(null)
  const below = useRef<HTMLDivElement>(null)
  const [own] = useState(() => new RowHeights())
  const heights = known ?? own
  const [near, setNear] = useState({ from: 0, to: 4 })
  const [rendered, setRendered] = useState(rows)
  // Rows that come or go further up move all others, so the rendered ones are found by the key of the first.
  if (rows !== rendered) {
    const first = rows.findIndex(({ key }) => key === rendered[near.from]?.key)
    if (near.from > 0 && first >= 0) setNear({ from: first, to: first + near.to - near.from })
    setRendered(rows)
  }
  const isFirstLook = useRef(true)
  const count = rows.length
  const to = Math.min(near.to, count)
  const from = Math.min(near.from, to)

  useLayoutEffect(() => {
    const [start, middle, end] = [above.current, shown.current, below.current]
    const scroller = scrollerOf(start)
    const list = start?.parentElement
    if (!scroller || !start || !middle || !end || !list) return
    if (list.style.minHeight) {
      forceLayout(list)
      list.style.minHeight = ''
    }
    const lookAround = () => {
      heights.record(from, Array.from([...middle.children, end], topOf))
      const screen = scroller.getBoundingClientRect()
      const first = topOf(start)
      const seen = heights.rowsBetween(screen.top - first - pixelsBeyondScreen, screen.bottom - first + pixelsBeyondScreen, count)
      if (isSafari && (seen.from !== from || seen.to !== to)) {
        list.style.minHeight = `${list.offsetHeight}px`
        forceLayout(list)
      }
      setNear((old) => (old.from === seen.from && old.to === seen.to ? old : seen))
    }
    if (isFirstLook.current || heights.isEmpty) lookAround()
    isFirstLook.current = false
    const watcher = new IntersectionObserver((looks) => looks.some(({ isIntersecting }) => isIntersecting) && lookAround(), {
      root: scroller,
      rootMargin: `${pixelsBeyondScreen}px 0px`,
    })
    watcher.observe(start)
    watcher.observe(end)
    return () => watcher.disconnect()
  }, [heights, from, to, count])

  const notifyNear = useEffectEvent((first: number, end: number) => onNear?.(first, end))
  useEffect(() => notifyNear(from, to), [from, to])

  useImperativeHandle(ref, () => ({
    scrollToRow: (row, barHeight = 0) => {
      const scroller = scrollerOf(above.current)
      if (!scroller || !above.current) return
      const start = topOf(above.current) - topOf(scroller) + scroller.scrollTop
      smoothScrollTo(scroller, { top: start + heights.sum(0, row) - barHeight - titleBarHeight(scroller) })
    },
  }))

  return (
    <div>
      <div ref={above} className="[overflow-anchor:none]" style={{ height: heights.sum(0, from) }} />
      {/* While scrolled, browsers keep whole rows in place, not their contents, which an update may remove. */}
      <div ref={shown} role={role} className="[&>*>*]:[overflow-anchor:none]">
        {rows.slice(from, to)}
      </div>
      <div ref={below} className="[overflow-anchor:none]" style={{ height: heights.sum(to, count) }} />
    </div>
  )
}

/** Applies all changes now, instead of with those that follow. */
const forceLayout = (element: Element) => void element.getBoundingClientRect()

const topOf = (element: Element) => element.getBoundingClientRect().top
