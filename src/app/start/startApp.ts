import { when } from 'mobx'
import { delay } from '~/device/clock'
import { resizeForKeyboard } from '~/device/keyboard'
import { loadOnce } from '~/device/loadOnce'
import { isPhoneApp } from '~/device/phone'
import { watchBackButton } from '~/navigation/backButton'
import { linkedPage } from '~/navigation/links'
import { page } from '~/navigation/opener'
import { importWithRetry } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showToastMessage } from '~/ui/feedback/feedback'
import { takeLink, watchOutsideLinks } from '../outsideLinks'
import { connectNavigation } from './connectNavigation'
import { prepareApp } from './prepareApp'

const hasSnapshot = () => document.querySelector('#app > .snapshot') !== null

/** The first screen requests its cards as soon as its code runs. */
const loadRootPage = () => import('../root/RootPage')

/**
 * Keeps a snapshot on the screen until the first cards and the configuration are there, but no longer than a second. Without
 * them, the screen would be empty for a moment, its bar would move, and a tap on a card of the snapshot would find none.
 */
const loadFirstScreen = loadOnce(async () => {
  const screen = await loadRootPage()
  if (!hasSnapshot()) return screen
  const isWhole = Promise.all([screen.firstCardsArrived(), when(() => !remoteConfig.isLoadingFirst)])
  await Promise.race([isWhole, delay(1000)])
  return screen
})

const showFirstScreen = loadOnce(async () => {
  const { firstCardsArrived } = await importWithRetry(loadFirstScreen)
  page(loadFirstScreen)()
  watchBackButton(() => showToastMessage('再按一次退出App'))
  // A phone's back button does nothing until this code has loaded, so it comes right after the first screen.
  if (isPhoneApp) void import('./listenToPhone').then(({ listenToPhone }) => listenToPhone())
  await firstCardsArrived()
  setTimeout(async () => (await importWithRetry(() => import('../root/backgroundTasks'))).startBackgroundTasks(), 1500)
})

/**
 * Loads the code of the page that most users open next while the connection is idle, since the back end is still preparing the
 * first cards. A build names that file in `<meta name="next">`.
 */
function fetchNextPage() {
  const href = document.querySelector<HTMLMetaElement>('meta[name=next]')?.content
  if (!href || document.querySelector(`[rel=modulepreload][href="${href}"]`)) return
  document.head.append(
    Object.assign(document.createElement('link'), { rel: 'modulepreload', crossOrigin: '', fetchPriority: 'low', href }),
  )
}

export async function startApp() {
  connectNavigation()
  resizeForKeyboard()
  // The back button leads to the URL with which the history begins, so the link is removed from it first.
  const linkOpened = watchOutsideLinks(takeLink())
  linkedPage.arrival = Promise.race([linkOpened, delay(3000)])
  await prepareApp(() => {
    showFirstScreen().catch(() => {})
    const screen = loadRootPage()
    screen.then(fetchNextPage, () => {})
    return screen
  })
  await showFirstScreen()
}
