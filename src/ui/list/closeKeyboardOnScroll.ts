/**
 * Closes the keyboard when the user scrolls a list, since it would cover half of it. In a form it stays open, since the user will
 * continue typing.
 */
function closeKeyboardOnScroll({ target }: Event) {
  const field = document.activeElement
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return
  const list = (target as Element).closest('.scroller')
  if (list && target !== field && (field.type === 'search' || !list.contains(field))) field.blur()
}

if (globalThis.document) document.addEventListener('touchmove', closeKeyboardOnScroll, { passive: true })
