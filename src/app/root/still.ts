import { phoneTime } from '~/device/clock'
import { PlainPreferenceKey } from '~/device/preferences'
import { layers } from '~/navigation/layers'
import { tabs } from '~/navigation/tabs'
import { PhoneValue } from '~/stores/kept/PhoneValue'

/** The page that the app starts from reads it before there is any code of the app's own. */
const still = new PhoneValue<unknown>('still', (json) => json)
/** Who is signed in, as `index.html` finds it: in JSON, or nothing. */
const signedIn = new PhoneValue(PlainPreferenceKey.userId, (json) => JSON.stringify(json) ?? null)

/**
 * Keeps a still of what the screen shows of the home tab. `index.html` begins the next start with it, for the same user, and as
 * long as the style sheet is the same. The app takes over from it in `start/takeOver.ts`.
 */
export function keepStill() {
  const page = document.querySelector('#app > :first-child')
  if (tabs.current !== 'home' || layers.stack.length > 1 || !page?.querySelector('.scroller')) return
  // In a document of its own, nothing in it loads.
  const copy = document.implementation.createHTMLDocument().importNode(page, true) as HTMLElement
  const copies = copy.querySelectorAll('*')
  for (const [place, element] of page.querySelectorAll('*').entries()) {
    const { top, left } = element.getBoundingClientRect()
    if (top > innerHeight || left > innerWidth) copies[place]?.remove()
  }
  // The root element's class and style hold the size of the texts.
  const { className, style } = document.documentElement
  copy.className += ` still ${className}`
  copy.style.cssText = style.cssText
  still.keep({
    // By the phone's clock, which is all that the next start has.
    at: phoneTime(),
    user: signedIn.value,
    styles: document.querySelector('link[rel=stylesheet]')?.getAttribute('href'),
    // Lazy pictures would be missing from the first frame of the next start.
    html: copy.outerHTML.replaceAll('loading="lazy"', ''),
  })
}
