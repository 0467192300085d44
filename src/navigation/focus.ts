import type { FocusEvent } from 'react'
import { idle } from '~/device/idle'
import { isRendered } from '~/device/isRendered'
import { type Layer, layers } from './layers'

/** Props for the element of a layer. They remember which of its controls had the focus when another layer opened. */
export const remembersFocus = (layer: Layer) => ({
  onFocus: ({ target }: FocusEvent<HTMLElement>) => {
    layer.focused = target
  },
  // Only the top layer forgets its focused control here, since it loses the focus only when the user turns to something else.
  onBlur: () => {
    if (layer === layers.top) layer.focused = undefined
  },
})

let isFirstDrawn = false

/**
 * Gives the focus to the top layer, so that screen readers continue there. The control that had the focus before another layer
 * opened gets it back. Otherwise the layer as a whole gets it, and screen readers say its name. A field to which the page itself
 * has given the focus keeps it.
 */
export async function focusTop() {
  // The browser calculates the layout before it gives an element the focus, which would delay the app's first screen.
  if (!isFirstDrawn) await idle()
  isFirstDrawn = true
  const { top } = layers
  const { activeElement } = document
  // The focused element may be in another tab of the root page. It still exists then, but the user can't see it.
  if (!top || (activeElement && top.frame?.contains(activeElement) && isRendered(activeElement))) return
  focusPlaceOf(top)?.focus({ preventScroll: true })
}

export const focusPlaceOf = ({ focused, frame }: Layer) =>
  focused && isRendered(focused) && !bringsKeyboard(focused) ? focused : frame

export const fieldWithFocus = () => {
  const { activeElement } = document
  return activeElement instanceof HTMLElement && activeElement.matches('input, textarea') ? activeElement : undefined
}

export const bringsKeyboard = (element: Element) => element.matches('input, textarea') && matchMedia('(pointer: coarse)').matches

/**
 * Gives the focus to a button when it is tapped, since Safari doesn't. When the user comes back from what the button has opened,
 * the focus returns to it.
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
