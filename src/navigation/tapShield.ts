import { reaction } from 'mobx'
import { layers } from './layers'

/**
 * Where the user has just tapped, this covers something new at first. Taps there were meant for what was there before: the second
 * of a double tap, or one more by a user who waits for a slow response.
 */
const shield = globalThis.document?.createElement('div')
/** Half its width, in pixels. */
const halfWidth = 64
let tapPosition = { x: 0, y: 0 }
let tappedAt = Number.NEGATIVE_INFINITY
/** How long it covers something new, in milliseconds. */
let duration = 0

function showShield() {
  shield.style.left = `${tapPosition.x}px`
  shield.style.top = `${tapPosition.y}px`
  shield.animate({ visibility: ['visible', 'visible'] }, duration)
}

function handleTap({ target, x, y, timeStamp }: PointerEvent) {
  tapPosition = { x, y }
  const isInVain = !(target as Element).closest('a, label, .tappable, :enabled:not([aria-disabled=true])')
  // Who taps in vain goes on without looking, except with the second of a double tap.
  if (timeStamp > tappedAt + 300) duration = isInVain ? 750 : 350
  tappedAt = timeStamp
  if (target === shield) showShield()
}

function coverNewControl({ animationName, target }: AnimationEvent) {
  const { top, bottom } = (target as Element).getBoundingClientRect()
  if (animationName === 'shield' && tapPosition.y > top - halfWidth && tapPosition.y < bottom + halfWidth) showShield()
}

/** If a tap moves or removes its own control, such as 展开, others are in its place now. */
function coverReplacement({ target, x, y }: MouseEvent) {
  const control = (target as Element).closest('button, .tappable')
  requestAnimationFrame(() => control?.contains(document.elementFromPoint(x, y)) === false && showShield())
}

/** Covers the whole screen for half a second. For what opens unasked, since taps then were meant for the page. */
export const coverScreen = () => shield?.animate({ visibility: ['visible', 'visible'], scale: ['40', '40'] }, 500)

const switches = 'label, [type=checkbox], [role=switch], [aria-pressed], [aria-expanded]'

/** Otherwise a double click would switch something on and off again. */
function ignoreDoubleClickOnSwitch(event: MouseEvent) {
  if (event.detail !== 2 || !(event.target as Element).closest(switches)) return
  event.preventDefault()
  event.stopPropagation()
}

if (shield) {
  shield.className = 'tap-shield invisible fixed z-10000 size-128 -translate-1/2'
  document.body.append(shield)
  addEventListener('pointerdown', handleTap, true)
  // The finger has scrolled.
  addEventListener('pointercancel', () => (duration = 0), true)
  addEventListener('click', ignoreDoubleClickOnSwitch, true)
  addEventListener('click', coverReplacement, true)
  // A press on it must not take the focus from the focused control.
  shield.addEventListener('mousedown', (event) => event.preventDefault())
  // It is gone while a finger presses it, so that the finger can scroll what is below.
  shield.addEventListener('touchstart', () => shield.getAnimations().forEach((covering) => void covering.cancel()))
  shield.addEventListener('touchend', showShield)
  addEventListener('animationstart', coverNewControl)
  reaction(
    () => layers.top,
    (_, last) => {
      // The back arrow may be tapped quickly.
      if (last?.kind === 'page' && last.phase === 'leaving') duration = 150
      showShield()
    },
  )
}
