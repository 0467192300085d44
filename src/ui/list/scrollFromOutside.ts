const scrollKeys = /^(Arrow(Up|Down)|Page(Up|Down)|Home|End| )$/

/** What scrolls in the middle of the screen, unless a sheet or dialog covers it. */
const scrollerInMiddle = () => document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest<HTMLElement>('.scroller')

/**
 * Lets the arrow keys and the like scroll the page while nothing in it has the focus: it has just opened, or the focused row was
 * removed because it is far from the screen.
 */
function scrollByKeys({ key }: KeyboardEvent) {
  if (!document.activeElement?.matches('body, .page') || !scrollKeys.test(key)) return
  const scroller = scrollerInMiddle()
  if (!scroller) return
  scroller.tabIndex = -1
  scroller.style.outline = 'none'
  scroller.focus({ preventScroll: true })
}

/**
 * Lets the mouse wheel scroll the page even beside the app, and on bars that stay in place. They may lie in a scroller of their
 * own that has nothing to scroll.
 */
function scrollByWheel({ target, deltaY, ctrlKey }: WheelEvent) {
  const scroller = scrollerInMiddle()
  const { scrollHeight = 0, clientHeight = 0 } = (target as Element).closest('.overflow-y-auto') ?? {}
  if (!ctrlKey && !scroller?.contains(target as Element) && scrollHeight <= clientHeight) scroller?.scrollBy(0, deltaY)
}

if (globalThis.document) {
  document.addEventListener('keydown', scrollByKeys)
  document.addEventListener('wheel', scrollByWheel, { passive: true })
}
