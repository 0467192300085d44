import { makeRoomForKeyboard } from '~/device/keyboard'
import { loadOnce } from '~/device/loadOnce'
import { isPhoneApp } from '~/device/phone'
import { followBackButton } from '~/navigation/backButton'
import { page } from '~/navigation/opener'
import { arrivalOf } from '~/stores/config/connection'
import { showToastMessage } from '~/ui/feedback/feedback'
import { receiveOutsideLinks } from '../outsideLinks'
import { connectNavigation } from './connectNavigation'
import { prepareApp } from './prepareApp'

/**
 * Loads the code of the first screen and, unless that takes long, its first cards. Skeletons that show only for a
 * moment would just delay these.
 */
const loadFirstScreen = loadOnce(async () => {
  const screen = await import('../root/RootPage')
  await Promise.race([screen.firstCardsArrived(), new Promise((resolve) => setTimeout(resolve, 300))])
  return screen
})

/** Prepares the app while the code of its first screen loads, and then shows that screen, even if a step of the preparation has failed. */
export async function startApp() {
  connectNavigation()
  makeRoomForKeyboard()
  await prepareApp(() => void loadFirstScreen().catch(() => {}))
  await arrivalOf(loadFirstScreen)
  page(loadFirstScreen)()
  // Takes the link out of the address before the history begins, since the back button leads back to that address.
  receiveOutsideLinks()
  followBackButton(() => showToastMessage('再按一次退出App'))
  if (isPhoneApp) void import('./followPhone').then(({ followPhone }) => followPhone())
  // Popups and reminders come after the first screen has been drawn.
  setTimeout(async () => (await arrivalOf(() => import('../root/afterStart'))).beginReacting(), 1500)
}
