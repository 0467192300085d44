/** Whether the user is in a field and has something in it. An empty one may have taken the focus by itself. */
export function isWriting() {
  const field = globalThis.document?.activeElement
  if (!field) return false
  const takesText = field instanceof HTMLTextAreaElement || (field instanceof HTMLInputElement && field.selectionStart !== null)
  return takesText && field.value !== ''
}
