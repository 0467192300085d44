import { when } from 'mobx'
import { makeRoomForKeyboard } from '~/device/keyboard'
import { loadOnce } from '~/device/loadOnce'
import { isPhoneApp } from '~/device/phone'
import { followBackButton } from '~/navigation/backButton'
import { linkedPage } from '~/navigation/links'
import { page } from '~/navigation/opener'
import { importWithRetry } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showToastMessage } from '~/ui/feedback/feedback'
import { followOutsideLinks, takeLink } from '../outsideLinks'
import { connectNavigation } from './connectNavigation'
import { prepareApp } from './prepareApp'

/** Whether the still of an earlier visit stands on the screen, which `index.html` puts there. */
const hasStill = () => document.querySelector('#app > .snapshot') !== null

/** The first screen asks for its cards as soon as its code runs. */
const loadRootPage = () => import('../root/RootPage')

/**
 * A still stays until the first cards and the configuration are there to take its place, unless they take longer than a second. Without them
 * the screen would be emptied for a moment, its bar would move, and a tap on a card of the still would find none.
 */
const loadFirstScreen = loadOnce(async () => {
  const screen = await loadRootPage()
  if (!hasStill()) return screen
  const isWhole = Promise.all([screen.firstCardsArrived(), when(() => !remoteConfig.isAwaited)])
  await Promise.race([isWhole, new Promise((resolve) => setTimeout(resolve, 1000))])
  return screen
})

/** Shows the first screen. Popups and reminders come once its cards can be seen, or can't be had. */
const showFirstScreen = loadOnce(async () => {
  const { firstCardsArrived } = await importWithRetry(loadFirstScreen)
  page(loadFirstScreen)()
  followBackButton(() => showToastMessage('再按一次退出App'))
  // A phone's back button does nothing before this code is there, so it comes right after the first screen.
  if (isPhoneApp) void import('./listenToPhone').then(({ listenToPhone }) => listenToPhone())
  await firstCardsArrived()
  setTimeout(async () => (await importWithRetry(() => import('../root/backgroundTasks'))).startBackgroundTasks(), 1500)
})

/**
 * Fetches the code of the page that most users open next, while the connection is idle: the back end is still putting the first cards
 * together. A build names that file in `<meta name="next">`.
 */
function fetchNextPage() {
  const href = document.querySelector<HTMLMetaElement>('meta[name=next]')?.content
  if (!href || document.querySelector(`[rel=modulepreload][href="${href}"]`)) return
  document.head.append(
    Object.assign(document.createElement('link'), { rel: 'modulepreload', crossOrigin: '', fetchPriority: 'low', href }),
  )
}

/** Prepares the app while the code of its first screen loads, and shows that screen whatever comes of the preparing. */
export async function startApp() {
  connectNavigation()
  makeRoomForKeyboard()
  // The back button leads to the address with which the history begins, so the link is taken out of it first.
  const linkOpened = followOutsideLinks(takeLink())
  linkedPage.arrival = Promise.race([linkOpened, new Promise<void>((resolve) => setTimeout(resolve, 3000))])
  await prepareApp(() => {
    showFirstScreen().catch(() => {})
    const screen = loadRootPage()
    screen.then(fetchNextPage, () => {})
    return screen
  })
  await showFirstScreen()
}
