import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react'
import { PullHeader, type RefreshTexts } from './PullHeader'
import './scrollKeys'

export interface ScrollerProps {
  /** The element that scrolls. */
  ref?: RefObject<HTMLDivElement | null>
  /** Runs when the user pulls the content down and lets go. */
  onRefresh?: () => Promise<unknown>
  refreshTexts?: RefreshTexts
  /** The list that it shows. Behind a tab it may be drawn anew, and is found again where it was left. */
  of?: object
  className?: string
  children: ReactNode
}

const glides = 'transition-[translate] duration-250 ease-out motion-reduce:transition-none'

/** Fills the room it is given and scrolls what it holds. A page that is covered or left is found again where it was. */
export function Scroller({ ref, onRefresh, refreshTexts, of, className = '', children }: ScrollerProps) {
  const own = useRef<HTMLDivElement>(null)
  const scroller = ref ?? own
  useKeptPlace(scroller)
  return (
    <div className={`relative flex min-h-0 flex-1 shrink flex-col overflow-hidden ${className}`}>
      {onRefresh && <PullHeader scroller={scroller} onRefresh={onRefresh} texts={refreshTexts} />}
      <div
        ref={scroller}
        className={`scroller relative flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain ${glides}`}
      >
        <i className="absolute top-0 size-1" />
        {of && <ListPlace of={of} />}
        <div className="flex shrink-0 grow flex-col pb-[env(safe-area-inset-bottom)]">{children}</div>
      </div>
    </div>
  )
}

/** The element that scrolls around this one. */
export const scrollerOf = (element?: Element | null) => element?.closest<HTMLElement>('.scroller') ?? null

/** Height of the bar that covers the start of a page, none elsewhere. */
export const titleBarHeight = (scroller: Element | null) =>
  scroller?.querySelector(':scope > .title-bar > *')?.getBoundingClientRect().height ?? 0

const places = new WeakMap<object, number>()

/** Where a list was left that is drawn anew, found before its rows look which of them are near. */
function ListPlace({ of }: { of: object }) {
  const start = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const scroller = scrollerOf(start.current)
    const place = places.get(of)
    if (!scroller) return
    if (place !== undefined) scroller.scrollTop = place
    return () => void places.set(of, scroller.scrollTop)
  }, [of])
  return <i ref={start} hidden />
}

/** Browsers may forget how far a hidden element was scrolled. If what lies above has grown meanwhile, they keep the place by themselves. */
export function useKeptPlace(scroller: RefObject<HTMLElement | null>) {
  const place = useRef(0)
  useLayoutEffect(() => {
    const element = scroller.current
    if (!element) return
    if (place.current) element.scrollTop = place.current
    return () => {
      place.current = element.scrollTop
    }
  }, [scroller])
}
