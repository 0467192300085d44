let fingers = 0

const count = ({ touches }: TouchEvent) => {
  fingers = touches.length
}
if (globalThis.document)
  for (const kind of ['touchstart', 'touchend', 'touchcancel'] as const)
    document.addEventListener(kind, count, { capture: true, passive: true })

/** Whether the user has a finger on the screen, or is in a field with something in it. An empty one may have taken the focus by itself. */
export const hasHandsFull = () => fingers > 0 || isWriting()

function isWriting() {
  const field = globalThis.document?.activeElement
  if (!field) return false
  const takesText = field instanceof HTMLTextAreaElement || (field instanceof HTMLInputElement && field.selectionStart !== null)
  return takesText && field.value !== ''
}
