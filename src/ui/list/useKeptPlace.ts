import { type RefObject, useLayoutEffect, useRef } from 'react'

/** An element in the middle of the screen, and how far below the scroller's start it stood. */
interface Mark {
  element: Element
  top: number
}

const topIn = (scroller: Element, element: Element) => element.getBoundingClientRect().top - scroller.getBoundingClientRect().top

/** What lies across the middle of a scroller, from the widest part of the page to the smallest. */
function marksOf(scroller: Element) {
  const marks: Mark[] = []
  const middle = scroller.clientHeight / 2
  const isAcross = (element: Element) => {
    const top = topIn(scroller, element)
    return top <= middle && top + element.getBoundingClientRect().height > middle
  }
  for (let element = [...scroller.children].find(isAcross); element; element = [...element.children].find(isAcross))
    marks.push({ element, top: topIn(scroller, element) })
  return marks
}

/**
 * Brings the user back to the same place of a page that was covered or left. Browsers may forget how far a hidden element was scrolled,
 * and what lies above the place may have changed meanwhile, as it does for somebody who has signed in.
 */
export function useKeptPlace(scroller: RefObject<HTMLElement | null>) {
  const kept = useRef({ scrollTop: 0, marks: [] as Mark[] })
  useLayoutEffect(() => {
    const element = scroller.current
    if (!element) return
    const { scrollTop, marks } = kept.current
    if (scrollTop) {
      element.scrollTop = scrollTop
      const mark = marks.findLast((mark) => element.contains(mark.element))
      if (mark) element.scrollTop += topIn(element, mark.element) - mark.top
    }
    return () => {
      kept.current = { scrollTop: element.scrollTop, marks: element.scrollTop ? marksOf(element) : [] }
    }
  }, [scroller])
}
