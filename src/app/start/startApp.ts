import { when } from 'mobx'
import { makeRoomForKeyboard } from '~/device/keyboard'
import { followBackButton } from '~/navigation/backButton'
import { page } from '~/navigation/opener'
import { connection } from '~/stores/config/connection'
import { showToastMessage } from '~/ui/feedback/feedback'
import { receiveOutsideLinks } from '../outsideLinks'
import { connectLinks } from './connectLinks'
import { prepareApp } from './prepareApp'

const loadFirstScreen = () => import('../root/RootPage')

/** Code that the app cannot do without, and that may get lost on the way. */
async function arrivalOf<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await load()
  } catch {
    await new Promise((resolve) => setTimeout(resolve, 4000))
    await when(() => !connection.isLost)
    return arrivalOf(load)
  }
}

/** Prepares the app while the code of its first screen loads, then shows that screen, whatever came of the preparing. */
export async function startApp() {
  connectLinks()
  makeRoomForKeyboard()
  await prepareApp(() => void loadFirstScreen().catch(() => {}))
  await arrivalOf(loadFirstScreen)
  page(loadFirstScreen)()
  // Takes its link out of the address first: the way back leads there.
  receiveOutsideLinks()
  followBackButton(() => showToastMessage('再按一次退出App'))
  // Whatever lies above the tabs leaves the first screen its moment.
  setTimeout(async () => (await arrivalOf(() => import('../root/afterStart'))).beginReacting(), 1500)
}
