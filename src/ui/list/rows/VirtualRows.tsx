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
  onRangeChange?: (from: number, to: number) => void
  role?: 'list'
  /** The rows, each with a `key`. */
  rows: readonly ReactElement[]
}

const pixelsBeyondScreen = 1200

/**
 * Renders only the rows near the screen, with an empty box above and below them. It doesn't listen to scrolling: it renders other
 * rows when one of these boxes comes near the screen.
 */
export function VirtualRows({ ref, heights: givenHeights, onRangeChange, role, rows }: VirtualRowsProps) {
  const [ownHeights] = useState(() => new RowHeights())
  const heights = givenHeights ?? ownHeights
  const { from, to, spaceAbove, renderedRows, spaceBelow } = useNearRows(rows, heights)

  const notifyRange = useEffectEvent((first: number, end: number) => onRangeChange?.(first, end))
  useEffect(() => notifyRange(from, to), [from, to])

  useImperativeHandle(ref, () => ({
    scrollToRow: (row, barHeight = 0) => {
      const scroller = scrollerOf(spaceAbove.current)
      if (!scroller || !spaceAbove.current) return
      const start = topOf(spaceAbove.current) - topOf(scroller) + scroller.scrollTop
      smoothScrollTo(scroller, { top: start + heights.sum(0, row) - barHeight - titleBarHeight(scroller) })
    },
  }))

  return (
    <div>
      <div ref={spaceAbove} className="[overflow-anchor:none]" style={{ height: heights.sum(0, from) }} />
      {/* While scrolled, browsers keep whole rows in place, not their contents, which an update may remove. */}
      <div ref={renderedRows} role={role} className="[&>*>*]:[overflow-anchor:none]">
        {rows.slice(from, to)}
      </div>
      <div ref={spaceBelow} className="[overflow-anchor:none]" style={{ height: heights.sum(to, rows.length) }} />
    </div>
  )
}

/** Returns which rows to render, `to` excluded, and the refs of the three boxes by which it finds out. Records heights. */
function useNearRows(rows: readonly ReactElement[], heights: RowHeights) {
  const spaceAbove = useRef<HTMLDivElement>(null)
  const renderedRows = useRef<HTMLDivElement>(null)
  const spaceBelow = useRef<HTMLDivElement>(null)
  const [range, setRange] = useRangeOf(rows)
  const isFirstUpdate = useRef(true)
  const count = rows.length
  const to = Math.min(range.to, count)
  const from = Math.min(range.from, to)

  useLayoutEffect(() => {
    const [start, middle, end] = [spaceAbove.current, renderedRows.current, spaceBelow.current]
    const scroller = scrollerOf(start)
    const list = start?.parentElement
    if (!scroller || !start || !middle || !end || !list) return
    releaseHeight(list)
    const updateRange = () => {
      heights.record(from, Array.from([...middle.children, end], topOf))
      const screen = scroller.getBoundingClientRect()
      const first = topOf(start)
      const newRange = heights.rowsBetween(
        screen.top - first - pixelsBeyondScreen,
        screen.bottom - first + pixelsBeyondScreen,
        count,
      )
      if (newRange.from === from && newRange.to === to) return
      holdHeight(list)
      setRange(newRange)
    }
    if (isFirstUpdate.current || heights.isEmpty) updateRange()
    isFirstUpdate.current = false
    const watcher = new IntersectionObserver((entries) => entries.some(({ isIntersecting }) => isIntersecting) && updateRange(), {
      root: scroller,
      rootMargin: `${pixelsBeyondScreen}px 0px`,
    })
    watcher.observe(start)
    watcher.observe(end)
    return () => watcher.disconnect()
  }, [heights, from, to, count, setRange])

  return { from, to, spaceAbove, renderedRows, spaceBelow }
}

/** Rows that come or go further up move all others, so the rendered ones are found by the key of the first. */
function useRangeOf(rows: readonly ReactElement[]) {
  const [range, setRange] = useState({ from: 0, to: 4 })
  const [rendered, setRendered] = useState(rows)
  if (rows !== rendered) {
    const first = rows.findIndex(({ key }) => key === rendered[range.from]?.key)
    if (range.from > 0 && first >= 0) setRange({ from: first, to: first + range.to - range.from })
    setRendered(rows)
  }
  return [range, setRange] as const
}

/**
 * When rows are replaced, Safari first lays out the page without the old and the new ones. If the list is too short then, the page
 * scrolls back. So the list has a fixed height until all rows are there.
 */
const isSafari = !globalThis.CSS?.supports('overflow-anchor', 'auto')

function holdHeight(list: HTMLElement) {
  if (!isSafari) return
  list.style.minHeight = `${list.offsetHeight}px`
  forceLayout(list)
}

function releaseHeight(list: HTMLElement) {
  if (!list.style.minHeight) return
  forceLayout(list)
  list.style.minHeight = ''
}

/** Applies all changes now, instead of with those that follow. */
const forceLayout = (element: Element) => void element.getBoundingClientRect()

const topOf = (element: Element) => element.getBoundingClientRect().top
