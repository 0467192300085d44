import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import { smoothScrollTo } from '~/ui/list/smoothScroll'

interface TabPagesProps<Value> {
  tabs: readonly Value[]
  value: Value
  onChange: (value: Value) => void
  className?: string
  /** A `Scroller` or a `PagedList`. */
  children: (value: Value) => ReactNode
}

export const TabPages = observer(function TabPages<Value extends string | number>({
  tabs,
  value,
  onChange,
  className = 'min-h-0 flex-1 shrink',
  children,
}: TabPagesProps<Value>) {
  const strip = useRef<HTMLDivElement>(null)
  const wasShown = useRef(false)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  const index = tabs.indexOf(value)
  const placeNow = ({ scrollLeft, clientWidth }: HTMLElement) => Math.round(scrollLeft / (clientWidth || 1))
  useLayoutEffect(() => {
    const { current } = strip
    if (!current || placeNow(current) === index) return
    const left = index * current.clientWidth
    if (wasShown.current) smoothScrollTo(current, { left })
    else current.scrollLeft = left
  }, [index])
  useEffect(() => {
    wasShown.current = true
    return () => {
      wasShown.current = false
      clearTimeout(settling.current)
    }
  }, [])
  /** A timer calls this, since some browsers don't report the end of scrolling. */
  const handleScrollEnd = () => {
    const { current } = strip
    if (!current) return
    const visibleTab = tabs[placeNow(current)]
    if (visibleTab !== undefined && visibleTab !== value) onChange(visibleTab)
  }
  const follow = () => {
    clearTimeout(settling.current)
    settling.current = setTimeout(handleScrollEnd, 80)
  }
  return (
    <div
      ref={strip}
      className={`reaches-edge flex snap-x snap-mandatory sideways overscroll-x-contain ${className}`}
      onScroll={({ target, currentTarget }) => target === currentTarget && follow()}
    >
      {tabs.map((tab) => (
        <div key={tab} className="flex h-full w-full shrink-0 snap-start snap-always flex-col" inert={tab !== value}>
          {children(tab)}
        </div>
      ))}
    </div>
  )
})
