import { delay } from './clock'

/** How long after a touch the user still counts as busy, in milliseconds, since they may be about to tap again. */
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
 * Whether the user is touching the screen or has just stopped, or is in a field with text. An empty field may have received the
 * focus by itself.
 */
export const isUserBusy = () => fingers > 0 || performance.now() - touchedAt < justNow || isWriting()

/**
 * How long browsers count a touch anywhere in the window as user activation, in milliseconds: five seconds from the click, which
 * comes a moment after the finger is lifted.
 */
const activationDuration = 5500
const remainingActivation = () => touchedAt + activationDuration - performance.now()

/**
 * Whether the user has just touched the app. Until that wears off, the browser can't tell whether they have touched an embedded
 * web page.
 */
export const hasUserActivation = () => remainingActivation() > 0

export async function userActivationEnds() {
  while (hasUserActivation()) await delay(remainingActivation())
}

function isWriting() {
  const field = globalThis.document?.activeElement
  if (!field) return false
  const takesText = field instanceof HTMLTextAreaElement || (field instanceof HTMLInputElement && field.selectionStart !== null)
  return takesText && field.value !== ''
}
