import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react'
import { PullHeader, type RefreshTexts } from './PullHeader'
import './endTyping'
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
        <div className="flex shrink-0 grow flex-col pb-[env(safe-area-inset-bottom)] [&>.section:last-child]:mb-15">
          {children}
        </div>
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

/** Where a list was left that is drawn anew, or the start of one that takes its turn: found before rows look which of them are near. */
function ListPlace({ of }: { of: object }) {
  const start = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const scroller = scrollerOf(start.current)
    if (!scroller) return
    scroller.scrollTop = places.get(of) ?? 0
    return () => void places.set(of, scroller.scrollTop)
  }, [of])
  return <i ref={start} hidden />
}

/** Browsers forget how far a hidden element was scrolled, and what lies above may have grown or shrunk before it shows again. */
export function useKeptPlace(scroller: RefObject<HTMLElement | null>) {
  const left = useRef({ place: 0, looks: [] as Look[] })
  useLayoutEffect(() => {
    const element = scroller.current
    if (!element) return
    const { place, looks } = left.current
    if (place) {
      element.scrollTop = place
      const look = looks.find((one) => one.element.isConnected)
      if (look) element.scrollTop += wayFrom(element, look.element) - look.way
    }
    return () => {
      left.current = { place: element.scrollTop, looks: looksAt(element) }
    }
  }, [scroller])
}

/** Something that the user looks at, and how far below the top of the scroller it is. */
type Look = { element: Element; way: number }

const wayFrom = (scroller: Element, element: Element) =>
  element.getBoundingClientRect().top - scroller.getBoundingClientRect().top

/** What lies in the middle of the scroller, the smallest first: that may be gone later. Bars that stay at the edges don't count. */
function looksAt(scroller: Element): Look[] {
  const { top, height } = scroller.getBoundingClientRect()
  const middle = top + height / 2
  const looks: Look[] = []
  for (let element: Element | undefined = scroller; element; ) {
    element = [...element.children].find((child) => {
      const { top, bottom } = child.getBoundingClientRect()
      return top <= middle && middle < bottom
    })
    if (element) looks.unshift({ element, way: wayFrom(scroller, element) })
  }
  return looks
}
