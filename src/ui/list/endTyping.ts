/** A finger that drags a list puts the keyboard away: it covers half of what one wants to see. Forms keep it, as one types on there. */
function endTyping({ target }: Event) {
  const field = document.activeElement
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return
  const list = (target as Element).closest('.scroller')
  if (list && target !== field && (field.type === 'search' || !list.contains(field))) field.blur()
}

if (globalThis.document) document.addEventListener('touchmove', endTyping, { passive: true })
