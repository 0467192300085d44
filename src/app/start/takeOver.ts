import { flushSync } from 'react-dom'

const buttonOf = (element?: Element | null) => element?.closest<HTMLElement>('button, .tappable')
const pictureOf = (button: Element) => button.querySelector('img')?.src
/** Figures are left out, since they change from one visit to the next: counts, prices, the time that is left. */
const wordsOf = (button: Element) => button.textContent.replace(/[\d,.+]/g, '')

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
  if (tapped && button && pictureOf(tapped) === pictureOf(button) && wordsOf(tapped) === wordsOf(button)) button.click()
}
