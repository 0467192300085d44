export const prefersReducedMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches

// Newer browsers return a promise when they scroll. These functions don't, since React would call it as an effect's clean-up.

export function smoothScrollTo(scroller: Element, position: { top?: number; left?: number }) {
  scroller.scrollTo({ ...position, behavior: prefersReducedMotion() ? 'instant' : 'smooth' })
}

export function smoothScrollToMiddle(strip: HTMLElement, element: HTMLElement) {
  const stripBox = strip.getBoundingClientRect()
  const { left, top, width, height } = element.getBoundingClientRect()
  smoothScrollTo(strip, {
    left: strip.scrollLeft + left - stripBox.left - (strip.clientWidth - width) / 2,
    top: strip.scrollTop + top - stripBox.top - (strip.clientHeight - height) / 2,
  })
}

/** From far down it first jumps near the top, which saves time. It may stop a little too early if something loads meanwhile. */
export function smoothScrollToTop(scroller: Element) {
  scroller.scrollTop = Math.min(scroller.scrollTop, scroller.clientHeight * 2)
  if (!scroller.scrollTop) return
  const arrive = () => {
    if (scroller.scrollTop < scroller.clientHeight / 4) scroller.scrollTop = 0
  }
  scroller.addEventListener('scrollend', arrive, { once: true })
  smoothScrollTo(scroller, { top: 0 })
}

export function smoothScrollIntoView(element?: Element | null, block: ScrollLogicalPosition = 'center') {
  element?.scrollIntoView({ behavior: prefersReducedMotion() ? 'instant' : 'smooth', block })
}
