import { bringsKeyboard } from './focus'

const controls = 'button, a, [tabindex="0"]'

/** The position of the focused control: its index in each element around it, from the inside out. */
let path: { box: Element; index: number }[] = []
let focused: Element | undefined

function remember(element: Element) {
  focused = element
  path = []
  watcher?.disconnect()
  for (let inner = element; inner.parentElement && !inner.matches('.page, [role=dialog]'); inner = inner.parentElement) {
    const box = inner.parentElement
    path.push({ box, index: Array.prototype.indexOf.call(box.children, inner) })
    watcher?.observe(box, { childList: true })
  }
}

/** Gives the focus to the first control there that takes it, since a button may be disabled. Returns whether there is one. */
function focusAt({ box, index }: (typeof path)[number]) {
  const successor = box.children[index] ?? box.lastElementChild
  const candidates = successor?.matches(controls) ? [successor] : (successor?.querySelectorAll(controls) ?? [])
  return [...candidates].some((control) => {
    if (!(control instanceof HTMLElement) || bringsKeyboard(control)) return false
    control.focus({ preventScroll: true })
    return control === document.activeElement
  })
}

/**
 * When the focused control leaves the page, such as in a row that is deleted, the control that has taken its place gets the
 * focus. Otherwise a screen reader would start again at the top.
 */
function restoreFocus() {
  if (focused?.isConnected) return remember(focused)
  if (!document.activeElement?.matches('body, .page')) return
  // The loop ends with the first place that takes the focus. `remember` then fills `path` again.
  path.some((place) => place.box.isConnected && focusAt(place))
}

const watcher = globalThis.document && new MutationObserver(restoreFocus)

if (watcher) addEventListener('focusin', ({ target }) => target instanceof Element && remember(target))
