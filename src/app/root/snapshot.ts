import { when } from 'mobx'
import { phoneTime } from '~/device/clock'
import { idle } from '~/device/idle'
import { PlainPreferenceKey } from '~/device/preferences'
import { todaysCards } from '~/features/home/HomeTab'
import { layers } from '~/navigation/layers'
import { tabs } from '~/navigation/tabs'
import { displayPreferences } from '~/stores/appearance/displayPreferences'
import { skinStore } from '~/stores/appearance/skins'
import { StoredValue } from '~/stores/storage/StoredValue'

/** The picture of the home tab as HTML. `index.html` shows it at the next start, before any code of the app has run. */
const still = new StoredValue<unknown>('kept_still', (json) => json)
/** The id of the user who is signed in, as `index.html` reads it: in JSON, or nothing. */
const signedIn = new StoredValue(PlainPreferenceKey.userId, (json) => JSON.stringify(json) ?? null)

/** What the home tab shows and for whom, in which skin, and whether in large texts. */
const look = () => [todaysCards(), signedIn.value, skinStore.current.id, displayPreferences.scaleFont]

/** What the still doesn't show, though it leaves room for it. */
const invisible = '.snapshot\\:invisible'

/**
 * Keeps what the home tab shows on the screen as HTML, as soon as it looks as at the start of the app and nothing lies over it, and again
 * once its cards, its user or its look have changed. `index.html` begins the next start with it, if the user and the style sheet are still
 * the same, and the screen is no higher: the still ends where the screen did. `start/replaceSnapshot.ts` then puts the real app in its place.
 */
export async function saveSnapshot() {
  let kept: unknown[] = []
  const isNew = () => look().some((part, place) => part !== kept[place])
  const isWanted = () => isNew() && todaysCards() !== undefined && tabs.current === 'home' && layers.stack.length === 1
  for (;;) {
    await when(isWanted)
    await idle()
    if (isWanted() && keepHome()) kept = look()
    else await new Promise((resolve) => setTimeout(resolve, 1000))
  }
}

/** Whether something in view doesn't look as at the start of the app: a turned banner, another tab, a pulled page, prices in yuan. */
const hasChanged = (page: Element) =>
  [...page.querySelectorAll('[data-passing]')].some(
    (one) => one.checkVisibility() && one.getBoundingClientRect().top < innerHeight,
  )

/** Returns whether the page could be kept. */
function keepHome() {
  const page = document.querySelector('#app > :first-child')
  const list = page?.querySelector('.scroller')
  if (!page || !list || hasChanged(page)) return false
  const listEnd = list.getBoundingClientRect().bottom
  // The copy belongs to a document of its own, so the browser loads none of its pictures.
  const copy = document.implementation.createHTMLDocument().importNode(page, true) as HTMLElement
  const copies = copy.querySelectorAll('*')
  for (const [place, element] of page.querySelectorAll<HTMLElement>('*').entries()) {
    const copied = copies[place] as HTMLElement
    const { top, left, height } = element.getBoundingClientRect()
    // The still begins at the top, however far the user has scrolled. Bars that stay there have moved with them.
    const isInList = element !== list && list.contains(element)
    const start = isInList && !element.closest('.sticky') ? top + list.scrollTop : top
    const isOutside = start >= (isInList ? listEnd : innerHeight) || left >= innerWidth
    const { parentElement } = element
    if (isOutside || element.style.display === 'none' || parentElement?.matches(invisible)) {
      // A button keeps all its words, if unseen: by them, `replaceSnapshot` finds it again in the app.
      if (parentElement?.closest('button, .tappable')) copied.style.display = 'none'
      else copied.remove()
    }
    // Without what lies in it, it would lose its height.
    if (element.matches(invisible)) copied.style.height = `${height}px`
  }
  // A picture that another host or a drawing stands in for is asked for again at its own address.
  for (const picture of copy.querySelectorAll<HTMLElement>('img[data-own]'))
    picture.setAttribute('src', picture.dataset.own ?? '')
  // Words that replace each other by themselves begin again.
  for (const line of copy.querySelectorAll<HTMLElement>('[data-first]')) {
    line.previousElementSibling?.remove()
    line.textContent = line.dataset.first ?? ''
  }
  // The root element's class and style hold the size of the texts.
  const { className, style } = document.documentElement
  copy.className += ` snapshot ${className}`
  copy.style.cssText = style.cssText
  still.set({
    // The time by the phone's clock: at the next start, that of the back end isn't known yet.
    at: phoneTime(),
    user: signedIn.value,
    styles: document.querySelector('link[rel=stylesheet]')?.getAttribute('href'),
    height: innerHeight,
    // Lazy pictures would be missing from the first frame of the next start.
    html: copy.outerHTML.replaceAll('loading="lazy"', ''),
  })
  return true
}
