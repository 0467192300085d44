/** A busy phone reports several changes at once, and only the last one counts. */
export function observeVisibility(
  element: Element,
  onChange: (entry: IntersectionObserverEntry) => void,
  options?: IntersectionObserverInit,
) {
  const watcher = new IntersectionObserver((entries) => entries.slice(-1).forEach(onChange), options)
  watcher.observe(element)
  return () => watcher.disconnect()
}
