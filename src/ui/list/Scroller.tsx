import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react'
import { glides, PullHeader, type RefreshTexts } from './PullHeader'
import './closeKeyboardOnScroll'
import './scrollFromOutside'

export interface ScrollerProps {
  ref?: RefObject<HTMLDivElement | null>
  onRefresh?: () => Promise<unknown>
  refreshTexts?: RefreshTexts
  /** The list in the scroller. If a tab renders the list again, it returns to its scroll position. */
  list?: object
  className?: string
  children: ReactNode
}

export function Scroller({ ref, onRefresh, refreshTexts, list, className = '', children }: ScrollerProps) {
  const ownRef = useRef<HTMLDivElement>(null)
  const scroller = ref ?? ownRef
  useScrollRestoration(scroller)
  return (
    <div className={`relative reaches-edge flex min-h-0 flex-1 shrink flex-col overflow-hidden ${className}`}>
      {onRefresh && <PullHeader scroller={scroller} onRefresh={onRefresh} texts={refreshTexts} />}
      <div
        ref={scroller}
        className={`scroller relative flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-y-contain transition-[translate] ${glides}`}
      >
        <i className="absolute top-0 size-1" />
        {list && <ListPlace of={list} />}
        <div className="ends-clear flex shrink-0 grow flex-col">{children}</div>
      </div>
    </div>
  )
}

export const scrollerOf = (element?: Element | null) => element?.closest<HTMLElement>('.scroller') ?? null

export const titleBarHeight = (scroller: Element | null) =>
  scroller?.querySelector(':scope > .title-bar > *')?.getBoundingClientRect().height ?? 0

const scrollPositions = new WeakMap<object, number>()

/**
 * Restores a list's scroll position when it is rendered again. A new list begins at its start. This must happen before the list
 * finds out which rows are near the screen.
 */
function ListPlace({ of }: { of: object }) {
  const start = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const scroller = scrollerOf(start.current)
    if (!scroller) return
    scroller.scrollTop = scrollPositions.get(of) ?? 0
    return () => void scrollPositions.set(of, scroller.scrollTop)
  }, [of])
  return <i ref={start} hidden />
}

/** Keeps a scroller's position while its page is hidden. Browsers forget it, and content above may change meanwhile. */
export function useScrollRestoration(scroller: RefObject<HTMLElement | null>) {
  const savedPosition = useRef({ top: 0, landmarks: [] as Landmark[] })
  useLayoutEffect(() => {
    const element = scroller.current
    if (!element) return
    const { top, landmarks } = savedPosition.current
    if (top) {
      element.scrollTop = top
      const landmark = landmarks.find((one) => one.element.isConnected)
      if (landmark) element.scrollTop += distanceTo(element, landmark.element) - landmark.distance
    }
    return () => {
      savedPosition.current = { top: element.scrollTop, landmarks: landmarksAt(element) }
    }
  }, [scroller])
}

/** A visible element, and its distance from the top of the scroller. */
type Landmark = { element: Element; distance: number }

const distanceTo = (scroller: Element, element: Element) =>
  element.getBoundingClientRect().top - scroller.getBoundingClientRect().top

/**
 * The elements in the middle of the scroller, from the innermost to the outermost. The first that still exists when the user
 * returns is put in its old place.
 */
function landmarksAt(scroller: Element): Landmark[] {
  const { top, height } = scroller.getBoundingClientRect()
  const middle = top + height / 2
  const landmarks: Landmark[] = []
  for (let element: Element | undefined = scroller; element; ) {
    element = [...element.children].find((child) => {
      const { top, bottom } = child.getBoundingClientRect()
      return top <= middle && middle < bottom
    })
    if (element) landmarks.unshift({ element, distance: distanceTo(scroller, element) })
  }
  return landmarks
}
