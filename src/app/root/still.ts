import { PlainPreferenceKey, preferences } from '~/device/preferences'
import { layers } from '~/navigation/layers'
import { tabs } from '~/navigation/tabs'

const threeDays = 3 * 86_400_000

/**
 * Keeps a still of what the screen shows of the home tab. `index.html` begins the next start with it, for the same user, and as
 * long as the style sheet is the same. The app takes over from it in `start/takeOver.ts`.
 */
export function keepStill() {
  const page = document.querySelector('#app > :first-child')
  if (tabs.current !== 'home' || layers.stack.length > 1 || !page?.querySelector('.scroller')) return
  // In a document of its own, nothing in it loads.
  const still = document.implementation.createHTMLDocument().importNode(page, true) as HTMLElement
  const copies = still.querySelectorAll('*')
  for (const [place, element] of page.querySelectorAll('*').entries()) {
    const { top, left } = element.getBoundingClientRect()
    if (top > innerHeight || left > innerWidth) copies[place]?.remove()
  }
  // These say how large the texts are.
  const { className, style } = document.documentElement
  still.className += ` still ${className}`
  still.style.cssText = style.cssText
  preferences.write('still', {
    until: Date.now() + threeDays,
    user: localStorage.getItem(PlainPreferenceKey.userId),
    styles: document.querySelector('link[rel=stylesheet]')?.getAttribute('href'),
    // Its pictures are there from the first frame.
    html: still.outerHTML.replaceAll('loading="lazy"', ''),
  })
}
