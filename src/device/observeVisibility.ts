/**
 * Calls `tell` whenever an element comes into view or leaves it, until the returned function is called. A busy phone reports
 * several changes at once, and only the last one counts.
 */
export function observeVisibility(
  element: Element,
  tell: (look: IntersectionObserverEntry) => void,
  options?: IntersectionObserverInit,
) {
  const watcher = new IntersectionObserver((looks) => looks.slice(-1).forEach(tell), options)
  watcher.observe(element)
  return () => watcher.disconnect()
}
