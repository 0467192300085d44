import { compareShallow, reaction } from 'mobx'
import { layers } from './layers'

let lastTap: PointerEvent | undefined
/** Whether the last tap follows another one nearby within 0.45 seconds. */
let isRepeated = false
/** Whether a page, sheet or dialog has opened or closed during the present series of quick taps. */
let hasNewLayers = false
let coverTime = 0
let end: ReturnType<typeof setTimeout>

const shield = globalThis.document?.createElement('div')

/**
 * Keeps the second of two quick taps from hitting something that only the first one has brought. Call it when that happens: the
 * place of the last tap then takes no taps for `time` milliseconds. Each tap there prolongs this. Taps elsewhere count at once.
 */
export function coverLastTap(time = 150) {
  if (!lastTap) return
  coverTime = time
  shield.style.left = `${lastTap.clientX}px`
  shield.style.top = `${lastTap.clientY}px`
  document.body.append(shield)
  clearTimeout(end)
  // The time begins with the first frame that shows the change.
  requestAnimationFrame(() => {
    clearTimeout(end)
    end = setTimeout(() => shield.remove(), time)
  })
}

const prolong = () => coverLastTap(coverTime)

function noteTap(event: PointerEvent) {
  const last = lastTap
  lastTap = event
  const isQuick = last && event.timeStamp - last.timeStamp < 450
  if (!isQuick) hasNewLayers = false
  // A hurried finger slips. But if nothing new has appeared, a tap beside the last one is meant, such as after ticking a box.
  const reach = hasNewLayers ? 100 : 24
  isRepeated = Boolean(isQuick && Math.hypot(event.clientX - last.clientX, event.clientY - last.clientY) < reach)
}

/**
 * Elements with `data-ignores-double-tap`, and all controls in them, ignore repeated taps. Clicks by the keyboard and screen
 * readers have no `detail`, and always count.
 */
function dropRepeatedTap(event: MouseEvent) {
  if (!isRepeated || !event.detail || !(event.target as Element).closest('[data-ignores-double-tap]')) return
  event.preventDefault()
  event.stopPropagation()
}

if (shield) {
  shield.className = 'tap-shield fixed z-10000 size-96 -translate-1/2'
  addEventListener('pointerdown', noteTap, true)
  // The finger has scrolled.
  addEventListener('pointercancel', () => (lastTap = undefined), true)
  addEventListener('click', dropRepeatedTap, true)
  shield.addEventListener('pointerdown', prolong)
  // A press on the shield must not take the focus from the focused control.
  shield.addEventListener('mousedown', (event) => event.preventDefault())
  // Otherwise a tap that outlasts the shield would press what is below it.
  shield.addEventListener('touchend', (event) => {
    event.preventDefault()
    prolong()
  })
  // After a dialog, users first have to see what is below it, so no ordinary tap comes sooner.
  reaction(
    () => layers.closable,
    (now, before) => {
      hasNewLayers = true
      coverLastTap(before.some((layer) => layer.kind === 'dialog' && !now.includes(layer)) ? 300 : 150)
    },
    { equals: compareShallow },
  )
}
