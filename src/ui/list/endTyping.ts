/**
 * Closes the keyboard when the user drags a list, half of which it would cover. In a form it stays open, since
 * the user goes on typing there.
 */
function endTyping({ target }: Event) {
  const field = document.activeElement
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return
  const list = (target as Element).closest('.scroller')
  if (list && target !== field && (field.type === 'search' || !list.contains(field))) field.blur()
}

if (globalThis.document) document.addEventListener('touchmove', endTyping, { passive: true })
