/** The on-screen keyboard would come up with it. */
const bringsKeyboard = (element: Element) => element.matches('input, textarea') && matchMedia('(pointer: coarse)').matches

/** Answers how to give the focus back to what has it now, such as the button that opens a page, if nothing else has it by then. */
export function keepFocus() {
  const holder = document.activeElement
  const giveBack = () => {
    if (document.activeElement !== document.body || !(holder instanceof HTMLElement) || bringsKeyboard(holder)) return
    holder.focus({ preventScroll: true })
  }
  // What lay over it is taken out first.
  return () => void setTimeout(giveBack)
}
