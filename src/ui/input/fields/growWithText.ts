/** Makes a multi-line field as high as its text in browsers without `field-sizing`: Chrome before 123, Safari before 26.2. */
export function growWithText(field: HTMLTextAreaElement | HTMLInputElement | null) {
  if (!(field instanceof HTMLTextAreaElement) || CSS.supports('field-sizing', 'content')) return
  field.style.height = 'auto'
  field.style.height = `${field.scrollHeight}px`
}
