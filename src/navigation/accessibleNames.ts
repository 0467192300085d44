const skippedParts = 'button, a, input, [aria-hidden="true"], [inert]'

function headingOf(popup: Element) {
  const heading = [...popup.querySelectorAll('h1, h2')].find((element) => !element.closest('[inert]'))
  return heading?.textContent ?? ''
}

const isPicture = 'img, [role="img"]'

function wordsOf(popup: Element) {
  const words: string[] = []
  const nodes = document.createTreeWalker(popup, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT)
  while (nodes.nextNode()) {
    const { currentNode: node } = nodes
    const element = node instanceof Element ? node : node.parentElement
    if (!element || element.closest(skippedParts)) continue
    const picture = element.closest(isPicture)
    if (!picture) words.push(node.nodeValue ?? '')
    else if (picture === node) words.push(picture.getAttribute('aria-label') ?? picture.getAttribute('alt') ?? '')
  }
  return words.join('')
}

/**
 * Names a sheet or a dialog by its heading, or else by its text, and keeps the name up to date. Returns a function that stops
 * this.
 */
export function labelByText(popup: Element) {
  const name = () => popup.setAttribute('aria-label', headingOf(popup) || wordsOf(popup).slice(0, 200))
  name()
  const watcher = new MutationObserver(name)
  watcher.observe(popup, { subtree: true, childList: true, characterData: true })
  return () => watcher.disconnect()
}
