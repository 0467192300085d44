import { oneAtATime } from '~/navigation/oneAtATime'
import { type Opener, page } from '~/navigation/opener'
import { userStore } from '~/stores/user'
import { type LoginScene, showSignInPanel } from './openers'

/** Lets the user sign in, whoever is signed in already. Who asks while the panel is open waits for the same panel. */
export const openLoginPage = oneAtATime((scene?: LoginScene) => showSignInPanel({ scene }))

/** Whether a user is signed in at this moment. If nobody is, the sign-in opens, and what was wanted is dropped. */
export function ensureLoggedIn(scene?: LoginScene) {
  if (!userStore.isLoggedIn) void openLoginPage(scene)
  return userStore.isLoggedIn
}

/** Acts for a signed-in user. For anybody else the sign-in opens, and the action is dropped. */
export function runIfLoggedIn(act: () => unknown, scene?: LoginScene) {
  if (ensureLoggedIn(scene)) act()
}

/** Lets whoever is not signed in do so, and answers whether a user is signed in then: `if (await ensureLoggedInAsync()) ...`. */
export async function ensureLoggedInAsync(scene?: LoginScene) {
  if (!userStore.isLoggedIn) await openLoginPage(scene)
  return userStore.isLoggedIn
}

/** A page that shows what belongs to the user: whoever is not signed in does so first, and then arrives. */
export function userPage<Args = object, Answer = void>(load: Parameters<typeof page<Args, Answer>>[0]): Opener<Args, Answer> {
  const open = page(load)
  return async (...args) => ((await ensureLoggedInAsync()) ? open(...args) : undefined)
}
