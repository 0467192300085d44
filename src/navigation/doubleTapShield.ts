import { reaction } from 'mobx'
import { layers } from './layers'

let lastTap: PointerEvent | undefined
let end: ReturnType<typeof setTimeout>

const shield = globalThis.document?.createElement('div')

/**
 * Keeps the second of two quick taps from hitting something that only the first one has brought. Call it when that happens: the
 * place of the last tap then takes no taps for 0.15 seconds. Each tap there prolongs this. Taps elsewhere count at once.
 */
export function coverLastTap() {
  if (!lastTap) return
  shield.style.left = `${lastTap.clientX}px`
  shield.style.top = `${lastTap.clientY}px`
  document.body.append(shield)
  clearTimeout(end)
  // The time begins with the first frame that shows the change.
  requestAnimationFrame(() => {
    clearTimeout(end)
    end = setTimeout(() => shield.remove(), 150)
  })
}

if (shield) {
  shield.className = 'tap-shield fixed z-10000 size-96 -translate-1/2'
  addEventListener('pointerdown', (event) => (lastTap = event), true)
  shield.addEventListener('pointerdown', coverLastTap)
  // A press on the shield must not take the focus from the focused control.
  shield.addEventListener('mousedown', (event) => event.preventDefault())
  // Otherwise a tap that outlasts the shield would press what is below it.
  shield.addEventListener('touchend', (event) => {
    event.preventDefault()
    coverLastTap()
  })
  reaction(() => layers.closable.map(({ id }) => id).join(), coverLastTap)
}
