import { bringsKeyboard } from './focus'

/**
 * What has the focus may leave the page, such as a row that is deleted. Then whatever has come to stand in its place gets the focus, since
 * a screen reader would else begin again at the top.
 */
const controls = 'button, a, [tabindex="0"]'

/** Where the focused element stands: its place in each box around it, from the inside out. */
let road: { box: Element; index: number }[] = []
let held: Element | undefined

function remember(element: Element) {
  held = element
  road = []
  watcher?.disconnect()
  for (let inner = element; inner.parentElement && !inner.matches('.page, [role=dialog]'); inner = inner.parentElement) {
    const box = inner.parentElement
    road.push({ box, index: Array.prototype.indexOf.call(box.children, inner) })
    watcher?.observe(box, { childList: true })
  }
}

function controlAt({ box, index }: (typeof road)[number]) {
  const heir = box.children[index] ?? box.lastElementChild
  const found = heir?.matches(controls) ? [heir] : (heir?.querySelectorAll(controls) ?? [])
  return [...found].find(
    (control): control is HTMLElement => control instanceof HTMLElement && control.checkVisibility() && !bringsKeyboard(control),
  )
}

function look() {
  if (held?.isConnected) return remember(held)
  if (!document.activeElement?.matches('body, .page')) return
  for (const place of road) {
    const next = place.box.isConnected && controlAt(place)
    if (next) return next.focus({ preventScroll: true })
  }
}

const watcher = globalThis.document && new MutationObserver(look)

if (watcher) addEventListener('focusin', ({ target }) => target instanceof Element && remember(target))
