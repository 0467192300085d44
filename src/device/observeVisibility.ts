/**
 * Tells whenever an element comes into view or leaves it, until the answered function is called. A busy phone delivers several looks
 * at once: only the last one still holds.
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
