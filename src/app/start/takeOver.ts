import { flushSync } from 'react-dom'

const buttonOf = (element?: Element | null) => element?.closest<HTMLElement>('button, .tappable')
const pictureOf = (button: Element) => button.querySelector('img')?.src

/** Draws the app in place of the still that it began with. What was tapped there is tapped now, if the same stands in its place. */
export function takeOver(app: HTMLElement & { tap?: MouseEvent }, draw: () => void) {
  flushSync(draw)
  app.onclick = null
  const { tap } = app
  if (!tap) return
  const tapped = buttonOf(tap.target as Element)
  const button = buttonOf(document.elementFromPoint(tap.clientX, tap.clientY))
  // Finds the button of the ready app that was tapped on the still. Its text may have a number by now.
  if (button && tapped?.textContent.includes(button.textContent) && pictureOf(tapped) === pictureOf(button)) button.click()
}
