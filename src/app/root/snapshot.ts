import { when } from 'mobx'
import { phoneTime } from '~/device/clock'
import { idle } from '~/device/idle'
import { PlainPreferenceKey } from '~/device/preferences'
import { todaysCards } from '~/features/home/HomeTab'
import { hasTapped, layers } from '~/navigation/layers'
import { tabs } from '~/navigation/tabs'
import { StoredValue } from '~/stores/storage/StoredValue'

/** The snapshot of the home tab, as HTML. `index.html` shows it at the next start, before any code of the app has run. */
const snapshot = new StoredValue<unknown>('kept_still', (json) => json)
/** The id of the signed-in user as `index.html` reads it: in JSON, or null. */
const signedIn = new StoredValue(PlainPreferenceKey.userId, (json) => JSON.stringify(json) ?? null)

/** Parts that the snapshot doesn't show, although it reserves their space. */
const invisible = '.snapshot\\:invisible'

const isInView = () => todaysCards() !== undefined && tabs.current === 'home' && layers.stack.length === 1

/**
 * Saves the home tab's screen as HTML, once it shows today's cards. If the user has tapped or scrolled by then, it no longer
 * looks as at the start of the app, and the last snapshot stays. `index.html` shows it at the next start if the user is the same,
 * and `start/replaceSnapshot.ts` replaces it by the real app.
 */
export async function saveSnapshot() {
  do {
    await when(isInView)
    await idle()
  } while (!isInView())
  const page = document.querySelector('#app > :first-child')
  const list = page?.querySelector('.scroller')
  if (!page || !list || list.scrollTop || hasTapped()) return
  const listEnd = list.getBoundingClientRect().bottom
  // The copy belongs to a document of its own, so that the browser loads none of its pictures.
  const copy = document.implementation.createHTMLDocument().importNode(page, true) as HTMLElement
  const copies = copy.querySelectorAll('*')
  for (const [index, element] of page.querySelectorAll<HTMLElement>('*').entries()) {
    const copied = copies[index] as HTMLElement
    const { top, left, height } = element.getBoundingClientRect()
    const isInList = element !== list && list.contains(element)
    const isOutside = top >= (isInList ? listEnd : innerHeight) || left >= innerWidth
    const { parentElement } = element
    if (isOutside || element.style.display === 'none' || parentElement?.matches(invisible)) {
      // A button keeps all its texts, hidden, since `replaceSnapshot` uses them to find it again in the app.
      if (parentElement?.closest('button, .tappable')) copied.style.display = 'none'
      else copied.remove()
    }
    // Without its content, it would lose its height.
    if (element.matches(invisible)) copied.style.height = `${height}px`
  }
  // The root element's class and style contain the size of the texts.
  const { className, style } = document.documentElement
  copy.className += ` snapshot ${className}`
  copy.style.cssText = style.cssText
  snapshot.set({
    user: signedIn.value,
    at: phoneTime(),
    // Lazy pictures would be missing from the first frame of the next start.
    html: copy.outerHTML.replaceAll('loading="lazy"', ''),
  })
}
