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

/**
 * Gives the focus to the top layer, so that a screen reader goes on there: to whatever had it when another layer came, or else to the
 * page as a whole, whose name is heard then. A field that a page has given the focus to keeps it.
 */
export function focusTop() {
  const { top } = layers
  const { activeElement } = document
  // What lies behind another tab of the root page is still there, but nobody can go on from it.
  if (!top || (top.frame?.contains(activeElement) && activeElement?.checkVisibility())) return
  const before = top.focused?.checkVisibility() && !bringsKeyboard(top.focused) ? top.focused : undefined
  const next = before ?? top.frame
  next?.focus({ preventScroll: true })
}

/** The field that the user is writing in. */
export const fieldWithFocus = () => {
  const { activeElement } = document
  return activeElement instanceof HTMLElement && activeElement.matches('input, textarea') ? activeElement : undefined
}

/** Whether a phone would show its keyboard for the element once that has the focus. */
export const bringsKeyboard = (element: Element) => element.matches('input, textarea') && matchMedia('(pointer: coarse)').matches

/**
 * Safari gives no focus to a button that is tapped. The app needs to know it all the same: whoever comes back from what a button has
 * opened stands at that button again.
 */
if (globalThis.document)
  addEventListener(
    'click',
    ({ target }) => {
      const control = target instanceof Element && target.closest<HTMLElement>('button, a, [tabindex]')
      if (control && !document.activeElement?.matches('input, textarea')) control.focus({ preventScroll: true })
    },
    true,
  )
