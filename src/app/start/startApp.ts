import { followBackButton } from '~/navigation/layers'
import { page } from '~/navigation/opener'
import { prepareApp } from './prepareApp'

/** Prepares the app while the code of its first screen loads, then shows that screen, whatever came of the preparing. */
export async function startApp() {
  const firstScreen = import('../RootPage')
  await prepareApp()
  page(() => firstScreen)()
  followBackButton()
}
