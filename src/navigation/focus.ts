import type { FocusEvent } from 'react'
import { type Layer, layers } from './layers'

/** For the element around a layer: remembers what has the focus in it, also while another layer lies over it. */
export const remembersFocus = (layer: Layer) => ({
  onFocus: ({ target }: FocusEvent<HTMLElement>) => {
    layer.focused = target
  },
  // Only the layer at the top loses the focus because the user has turned to something else.
  onBlur: () => {
    if (layer === layers.top) layer.focused = undefined
  },
})

/** Gives the focus to whatever had it in the top layer when another one came over it, unless something has it already. */
export function giveFocusBack() {
  const { focused } = layers.top ?? {}
  if (focused && document.activeElement === document.body && !bringsKeyboard(focused)) focused.focus({ preventScroll: true })
}

/** Whether a phone would show its keyboard for the element once that has the focus. */
const bringsKeyboard = (element: Element) => element.matches('input, textarea') && matchMedia('(pointer: coarse)').matches
