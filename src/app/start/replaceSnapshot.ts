import { flushSync } from 'react-dom'
import { isStartedByLink } from '../outsideLinks'

const buttonOf = (element?: Element | null) => element?.closest<HTMLElement>('button, .tappable')
/** Leaves out figures, since counts, prices and remaining times change from one visit to the next. */
const wordsOf = (button: Element) => (button.textContent ?? '').replace(/[\d,.+]/g, '')

/** Where a button was pressed. Keys and screen readers press it without a position, so its upper corner counts. */
function placeOf({ detail, clientX: x, clientY: y }: MouseEvent, button: Element) {
  if (detail) return { x, y }
  const { left, top } = button.getBoundingClientRect()
  return { x: left + 12, y: top + 12 }
}

/**
 * Renders the app instead of the snapshot that `index.html` has shown. If the user has tapped a button of the snapshot, the same
 * button of the app is pressed now, unless a link has started the app: its page would be covered.
 */
export function replaceSnapshot(app: HTMLElement & { tap?: MouseEvent }, render: () => void) {
  const tap = isStartedByLink() ? undefined : app.tap
  const tappedButton = buttonOf(tap?.target as Element)
  const position = tap && tappedButton && placeOf(tap, tappedButton)
  flushSync(render)
  app.onclick = null
  const button = position && buttonOf(document.elementFromPoint(position.x, position.y))
  if (button && wordsOf(tappedButton) === wordsOf(button)) button.click()
}
