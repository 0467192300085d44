/** For how long after a touch the user still counts as busy, in milliseconds, since they may be about to tap again. */
const justNow = 600

let fingers = 0
let touchedAt = Number.NEGATIVE_INFINITY

if (globalThis.document) {
  for (const kind of ['touchstart', 'touchend', 'touchcancel'] as const)
    document.addEventListener(kind, ({ touches }) => (fingers = touches.length), { capture: true, passive: true })
  for (const kind of ['pointerdown', 'pointerup', 'touchend', 'keydown'] as const)
    document.addEventListener(kind, noteUserActivation, { capture: true, passive: true })
}

export function noteUserActivation() {
  touchedAt = performance.now()
}

/**
 * Whether the user has a finger on the screen or has just lifted it, or is in a field with something in it. An empty one may have taken the
 * focus by itself.
 */
export const isUserBusy = () => fingers > 0 || performance.now() - touchedAt < justNow || isWriting()

/**
 * For how long a browser takes one touch for the user's will, in milliseconds, wherever in the window it was: five seconds from the click,
 * which comes a moment after the finger is lifted.
 */
const willLasts = 5500
const restOfWill = () => touchedAt + willLasts - performance.now()

/** Whether the browser can't tell a touch of the app itself from one within a web page that shows in it. */
export const hasUserActivation = () => restOfWill() > 0

export async function userActivationEnds() {
  while (hasUserActivation()) await new Promise((resolve) => setTimeout(resolve, restOfWill()))
}

export async function untilUserIsFree() {
  while (isUserBusy()) await new Promise((resolve) => setTimeout(resolve, 100))
}

function isWriting() {
  const field = globalThis.document?.activeElement
  if (!field) return false
  const takesText = field instanceof HTMLTextAreaElement || (field instanceof HTMLInputElement && field.selectionStart !== null)
  return takesText && field.value !== ''
}
