/**
 * Some phones lay the keyboard over the page instead of shrinking it. Tells the app's frame how much of the page is out of view,
 * at the top (`--beyond-top`) and at the bottom (`--beyond-bottom`).
 */
export function resizeForKeyboard() {
  const view = globalThis.visualViewport
  const follow = () => {
    if (!view) return
    // If less than 100 pixels are covered, that is a bar of the browser. A zoomed page shows only a part of itself anyway.
    const isCovered = view.scale === 1 && innerHeight - view.height > 100
    const top = isCovered ? view.offsetTop : 0
    const bottom = isCovered ? innerHeight - view.height - view.offsetTop : 0
    const { style } = document.documentElement
    style.setProperty('--beyond-top', `${top}px`)
    style.setProperty('--beyond-bottom', `${bottom}px`)
  }
  view?.addEventListener('resize', follow)
  view?.addEventListener('scroll', follow)
}
