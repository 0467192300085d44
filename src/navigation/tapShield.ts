import { reaction } from 'mobx'
import { layers } from './layers'

/**
 * Where the user has just tapped, this covers something new at first. Taps there were meant for what was there before: the second
 * of a double tap, or one more by a user who waits for a slow response.
 */
const shield = globalThis.document?.createElement('div')
/** Half its width, in pixels. */
const reach = 64
let place = { x: 0, y: 0 }
let tappedAt = Number.NEGATIVE_INFINITY
/** How long it covers something new, in milliseconds. */
let time = 0

function cover() {
  shield.style.left = `${place.x}px`
  shield.style.top = `${place.y}px`
  shield.animate({ visibility: ['visible', 'visible'] }, time)
}

function noteTap({ target, x, y, timeStamp }: PointerEvent) {
  place = { x, y }
  const isInVain = !(target as Element).closest('a, label, .tappable, :enabled:not([aria-disabled=true])')
  // Who taps in vain goes on without looking, except with the second of a double tap.
  if (timeStamp > tappedAt + 300) time = isInVain ? 750 : 350
  tappedAt = timeStamp
  if (target === shield) cover()
}

function coverAnnounced({ animationName, target }: AnimationEvent) {
  const { top, bottom } = (target as Element).getBoundingClientRect()
  if (animationName === 'announce' && place.y > top - reach && place.y < bottom + reach) cover()
}

/** If a tap moves or removes its own control, such as 展开, others are in its place now. */
function coverWhatFollows({ target, x, y }: MouseEvent) {
  const control = (target as Element).closest('button, .tappable')
  requestAnimationFrame(() => control?.contains(document.elementFromPoint(x, y)) === false && cover())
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
  addEventListener('pointerdown', noteTap, true)
  // The finger has scrolled.
  addEventListener('pointercancel', () => (time = 0), true)
  addEventListener('click', ignoreDoubleClickOnSwitch, true)
  addEventListener('click', coverWhatFollows, true)
  // A press on it must not take the focus from the focused control.
  shield.addEventListener('mousedown', (event) => event.preventDefault())
  // It is gone while a finger presses it, so that the finger can scroll what is below.
  shield.addEventListener('touchstart', () => shield.getAnimations().forEach((covering) => void covering.cancel()))
  shield.addEventListener('touchend', cover)
  addEventListener('animationstart', coverAnnounced)
  reaction(
    () => layers.top,
    (_, last) => {
      // The back arrow may be tapped quickly.
      if (last?.kind === 'page' && last.phase === 'leaving') time = 150
      cover()
    },
  )
}
