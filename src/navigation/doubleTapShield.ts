import { reaction } from 'mobx'
import { layers } from './layers'
import { pairedTap } from './newControls'

/** How soon after a tap an impatient finger taps again, in milliseconds, and how close to it: half the size of the shield. */
const recently = 2000
const near = 48

interface Place {
  x: number
  y: number
}

/** When and where the last touch was. For a tap within a web page, only the time is known. */
let last: { at: number; place?: Place } = { at: Number.NEGATIVE_INFINITY }

/** Call this after a tap that only an embedded web page has received. */
export function noteTapWithinWebPage() {
  last = { at: performance.now() }
}

const shield = globalThis.document?.createElement('div')

/**
 * Keeps the second of two quick taps from hitting something that only the first one has brought. When a layer opens or closes, or
 * the tapped button vanishes, an invisible shield takes all taps around the last one for a moment. Taps elsewhere count at once.
 */
function shieldLastTap() {
  const { at, place } = last
  if (performance.now() - at > recently) return
  // The end of this invisible animation removes the shield. It restarts each time, with the first frame that shows the change.
  shield.className = `tap-shield fixed z-10000 animate-[fade-in] ${place ? 'size-96 -translate-1/2' : 'inset-0'}`
  shield.style.animationDuration = `${pairedTap}ms`
  shield.style.left = place ? `${place.x}px` : ''
  shield.style.top = place ? `${place.y}px` : ''
  document.body.append(shield)
}

/**
 * Checks in each frame whether the tapped button has left the page, such as with its row. Then the next row is under the finger,
 * and the shield has to keep a second tap from it.
 */
function watch(button: Element, { x, y }: Place) {
  const { at, place } = last
  const isThere = place && Math.hypot(place.x - x, place.y - y) < near
  if (!isThere || performance.now() - at > recently) return
  if (!button.isConnected) return shieldLastTap()
  requestAnimationFrame(() => watch(button, { x, y }))
}

if (shield) {
  addEventListener(
    'pointerdown',
    ({ clientX: x, clientY: y, timeStamp, target }) => {
      last = { at: timeStamp, place: { x, y } }
      const button = target instanceof Element && target.closest('button')
      if (button) watch(button, { x, y })
    },
    true,
  )
  shield.addEventListener('animationend', () => shield.remove())
  // A press on the shield must not take the focus from the focused control.
  shield.addEventListener('mousedown', (event) => event.preventDefault())
  // A finger that scrolls on the shield moves the list below it. A finger that only taps does nothing, and the shield then waits
  // for the next tap.
  const yields = (does: boolean) => shield.classList.toggle('pointer-events-none', does)
  shield.addEventListener('touchstart', () => yields(true), { passive: true })
  shield.addEventListener('touchcancel', () => yields(false))
  shield.addEventListener('touchend', (event) => {
    event.preventDefault()
    yields(false)
    // An impatient finger may tap a third time, so the shield starts again.
    shieldLastTap()
  })
  reaction(() => layers.closable.map(({ id }) => id).join(), shieldLastTap)
}
