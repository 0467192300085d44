/**
 * Ignores taps that were meant for what was there before: the second tap of a double tap, and taps on what has just appeared. The
 * class `wakes` keeps a control pale and untappable at first: see theme.css.
 */
const cover = globalThis.document?.createElement('div')

/** For what opens unasked, since taps then were meant for the page. */
export const coverScreen = () => cover?.animate({ visibility: ['visible', 'visible'] }, 400)

let press: PointerEvent | undefined
/** The last tap that wasn't ignored. */
let lastTap: MouseEvent | undefined

function isSecondOfDoubleTap(tap: MouseEvent, { pointerType }: PointerEvent) {
  if (!lastTap || tap.timeStamp > lastTap.timeStamp + 300 || Math.hypot(tap.x - lastTap.x, tap.y - lastTap.y) > 25) return false
  // A label also clicks its field.
  if (lastTap.target !== tap.target && (lastTap.target as Element).closest('label')?.control === tap.target) return false
  // A mouse counts its clicks.
  const isDouble = pointerType !== 'mouse' || tap.detail > 1
  // The first tap may have opened what repeats.
  const repeating = (tap.target as Element).closest('[data-repeats]')
  return isDouble && !repeating?.contains(lastTap.target as Element)
}

/** Browsers tap what is under the finger when it lifts. The control may have been pale or covered when it came down. */
function hasJustWoken(tap: MouseEvent, { target }: PointerEvent) {
  const control = (tap.target as Element).closest('.wakes')
  return target === cover || control?.contains(target as Element) === false
}

function handleTap(tap: MouseEvent) {
  // Clicks by the keyboard or a screen reader aren't counted.
  if (!press || !tap.detail) return
  if (isSecondOfDoubleTap(tap, press) || hasJustWoken(tap, press)) {
    tap.preventDefault()
    tap.stopPropagation()
  } else lastTap = tap
}

if (cover) {
  cover.className = 'invisible fixed inset-0 z-10000'
  document.body.append(cover)
  addEventListener('pointerdown', (event) => (press = event), true)
  addEventListener('click', handleTap, true)
}
