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
  // Finds the button of the app that stands where the user tapped. It must have the same picture and words,
  // though a number may have been added.
  if (button && tapped?.textContent.includes(button.textContent) && pictureOf(tapped) === pictureOf(button)) button.click()
}
