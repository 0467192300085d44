import { isRendered } from '~/device/isRendered'

const scrollKeys = /^(Arrow(Up|Down)|Page(Up|Down)|Home|End| )$/

let touched: Element | null = null

function remember({ target }: Event) {
  touched = (target as Element).closest('.scroller')
}

/**
 * Lets the arrow keys and the like scroll the page while nothing in it has the focus: it has just opened, or the focused row was
 * removed because it is far from the screen.
 */
function leadScrollKeys({ key }: KeyboardEvent) {
  if (!document.activeElement?.matches('body, .page') || !scrollKeys.test(key)) return
  const shown = [...document.querySelectorAll<HTMLElement>('.scroller')].filter(
    (scroller) => scroller.scrollHeight > scroller.clientHeight && isRendered(scroller),
  )
  const led = shown.find((scroller) => scroller === touched) ?? shown.at(-1)
  if (!led) return
  led.tabIndex = -1
  led.style.outline = 'none'
  led.focus({ preventScroll: true })
}

if (globalThis.document) {
  document.addEventListener('focusin', remember)
  document.addEventListener('pointerdown', remember)
  document.addEventListener('keydown', leadScrollKeys)
}
