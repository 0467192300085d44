import { useLayoutEffect, useRef } from 'react'
import { bringsKeyboard } from './focus'
import { Layer, layers } from './layers'

let openMenu: Layer | undefined

/**
 * For something that opens within a page and covers only a part of it, such as a menu. Give the returned ref to its element, and
 * render that only while the menu is open. The element takes the focus and keeps it, and screen readers skip the rest of the
 * page. Escape, the back button and another menu close it.
 */
export function useMenu(close: () => void) {
  const menu = useRef<HTMLDivElement>(null)
  const latest = useRef(close)
  latest.current = close
  useLayoutEffect(() => {
    const element = menu.current
    if (!element) return
    const opener = document.activeElement
    const layer = new Layer('sheet', () => latest.current())
    layer.markOpen()
    // The user can still tap the bars above an open menu, and open another menu there. Then the first one closes.
    openMenu?.close()
    openMenu = layer
    layers.push(layer)
    const showRestToReaders = hideRestFromReaders(element)
    const listen = (event: KeyboardEvent) => {
      if (event.key === 'Escape') layers.back()
      if (event.key === 'Tab') keepTabWithin(element, event)
    }
    element.tabIndex = -1
    element.focus({ preventScroll: true })
    element.addEventListener('keydown', listen)
    return () => {
      element.removeEventListener('keydown', listen)
      showRestToReaders()
      layers.remove(layer)
      if (openMenu !== layer) return
      openMenu = undefined
      if (opener instanceof HTMLElement && !bringsKeyboard(opener)) opener.focus({ preventScroll: true })
    }
  }, [])
  return menu
}

function hideRestFromReaders(menu: Element) {
  const silenced: Element[] = []
  for (let inner: Element | null = menu; inner && !inner.matches('.page, #app'); inner = inner.parentElement)
    for (const sibling of inner.parentElement?.children ?? [])
      if (sibling !== inner && !sibling.hasAttribute('aria-hidden')) silenced.push(sibling)
  for (const element of silenced) element.setAttribute('aria-hidden', 'true')
  return () => silenced.forEach((element) => void element.removeAttribute('aria-hidden'))
}

function keepTabWithin(menu: Element, event: KeyboardEvent) {
  const controls = [...menu.querySelectorAll<HTMLElement>('button, a, input, [tabindex="0"]')].filter(
    ({ tabIndex }) => tabIndex >= 0,
  )
  const [first, last] = [controls[0], controls.at(-1)]
  const { activeElement } = document
  const next = event.shiftKey ? (activeElement === first || activeElement === menu) && last : activeElement === last && first
  if (!next) return
  event.preventDefault()
  next.focus()
}
