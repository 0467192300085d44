const scrollKeys = /^(Arrow(Up|Down)|Page(Up|Down)|Home|End| )$/

/** Where the user was last. The browser knows by itself that keys scroll there. */
let touched: Element | null = null

function remember({ target }: Event) {
  touched = (target as Element).closest('.scroller')
}

/** Gives the keys that scroll to a page which has just opened and was not touched yet. */
function leadScrollKeys({ key }: KeyboardEvent) {
  if (document.activeElement !== document.body || !scrollKeys.test(key)) return
  const shown = [...document.querySelectorAll<HTMLElement>('.scroller')].findLast(
    (scroller) => scroller.scrollHeight > scroller.clientHeight && scroller.checkVisibility(),
  )
  if (!shown || shown === touched) return
  shown.tabIndex = -1
  shown.style.outline = 'none'
  shown.focus({ preventScroll: true })
}

if (globalThis.document) {
  document.addEventListener('focusin', remember)
  document.addEventListener('pointerdown', remember)
  document.addEventListener('keydown', leadScrollKeys)
}
