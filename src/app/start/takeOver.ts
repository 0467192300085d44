import { flushSync } from 'react-dom'

const buttonOf = (element?: Element | null) => element?.closest<HTMLElement>('button, .tappable')
const pictureOf = (button: Element) => button.querySelector('img')?.src

/**
 * Draws the app in place of the still that `index.html` has shown. If the user has tapped a button on the still, the same
 * button of the app is pressed now.
 */
export function takeOver(app: HTMLElement & { tap?: MouseEvent }, draw: () => void) {
  flushSync(draw)
  app.onclick = null
  const { tap } = app
  if (!tap) return
  const tapped = buttonOf(tap.target as Element)
  const button = buttonOf(document.elementFromPoint(tap.clientX, tap.clientY))
  if (tapped && button && isSame(tapped, button)) button.click()
}

/** Whether a button of the still is this one of the app. The still has its picture, but only those of its words that were in view. */
function isSame(tapped: Element, button: Element) {
  const picture = pictureOf(tapped)
  if (picture !== pictureOf(button)) return false
  return picture || tapped.textContent ? button.textContent.includes(tapped.textContent) : !button.textContent
}
