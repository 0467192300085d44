import { reaction } from 'mobx'
import { pairedTap } from './freshControls'
import { layers } from './layers'

/** An impatient finger taps again within it, and no farther away: half of the shield's size. */
const recently = 2000
const near = 48

interface Place {
  x: number
  y: number
}

/** When and where a finger was last. Of a tap within a web page only the time is known. */
let last: { at: number; place?: Place } = { at: Number.NEGATIVE_INFINITY }

/** Tells of a tap that only a web page in the app has felt. */
export function noteTapWithinWebPage() {
  last = { at: performance.now() }
}

const shield = globalThis.document?.createElement('div')

/**
 * The second tap of a quick pair is meant for what was there at the first, and lands near it. So whenever a layer has come or gone,
 * or the tapped button itself, a shield takes all taps at that place, for as long as a finger needs. Elsewhere taps count at once.
 */
function shieldLastTap() {
  const { at, place } = last
  if (performance.now() - at > recently) return
  // The invisible fade-in is the shield's clock: it starts anew whenever the shield is laid, with the first frame of the change.
  shield.className = `tap-shield fixed z-10000 animate-[fade-in] ${place ? 'size-96 -translate-1/2' : 'inset-0'}`
  shield.style.animationDuration = `${pairedTap}ms`
  shield.style.left = place ? `${place.x}px` : ''
  shield.style.top = place ? `${place.y}px` : ''
  document.body.append(shield)
}

/** What was tapped may leave its list, and the next entry come to lie under the finger, if that is still there. */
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
  // A press on the shield takes the focus from nothing.
  shield.addEventListener('mousedown', (event) => event.preventDefault())
  // A finger that goes on to scroll finds the list below. One that lifts again has tapped nothing, and neither has the next.
  const yields = (does: boolean) => shield.classList.toggle('pointer-events-none', does)
  shield.addEventListener('touchstart', () => yields(true), { passive: true })
  shield.addEventListener('touchcancel', () => yields(false))
  shield.addEventListener('touchend', (event) => {
    event.preventDefault()
    yields(false)
    // An impatient finger goes on.
    shieldLastTap()
  })
  reaction(() => layers.closable.map(({ id }) => id).join(), shieldLastTap)
}
