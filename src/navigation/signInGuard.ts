import { observer } from 'mobx-react-lite'
import { createElement, useEffect } from 'react'
import { userStore } from '~/stores/user/user'
import { type Layer, layers } from './layers'
import { oneAtATime } from './oneAtATime'
import { type LayerProps, type Observer, type Opener, page, sheet } from './opener'

/** Shows the sign-in, in a way that `app/` sets at the start. Resolves with whether the user is new. */
export const signInPanel = {
  show: async (): Promise<{ is_newbie: boolean } | undefined> => undefined,
  /** The layer in which the sign-in is open. */
  layer: undefined as Layer | undefined,
}

const showPanel = oneAtATime(() => signInPanel.show())

/** Opens the sign-in, even if somebody is signed in. Who asks for it while it is open waits for the same one. */
export async function openLoginPage() {
  const { layer } = signInPanel
  // Another page covers the open sign-in, so that nobody sees it. It closes, and a new one opens on top.
  if (layer && layer.phase !== 'leaving' && layers.isPassing(layer)) {
    layer.close()
    await showPanel()
  }
  return showPanel()
}

/** Whether a user is signed in at this moment. If nobody is, the sign-in opens, and what was wanted is dropped. */
export function ensureLoggedIn() {
  if (!userStore.isLoggedIn) void openLoginPage()
  return userStore.isLoggedIn
}

/** Acts for a signed-in user. For anybody else the sign-in opens, and the action is dropped. */
export function runIfLoggedIn(act: () => unknown) {
  if (ensureLoggedIn()) act()
}

/** Lets whoever is not signed in do so, and returns whether a user is signed in then: `if (await ensureLoggedInAsync()) ...`. */
export async function ensureLoggedInAsync() {
  if (!userStore.isLoggedIn) await openLoginPage()
  return userStore.isLoggedIn
}

const forUsers =
  (kind: typeof page) =>
  <Args = object, Answer = void>(load: Parameters<typeof page<Args, Answer>>[0]): Opener<Args, Answer> => {
    const open = kind<Args, Answer>(async () => ({ default: ofUser((await load()).default) }))
    return async (...args) => ((await ensureLoggedInAsync()) ? open(...args) : undefined)
  }

/** A page that shows what belongs to the user: whoever is not signed in does so first, and then arrives. */
export const userPage = forUsers(page)
/** A sheet in which the user buys or writes something. */
export const userSheet = forUsers(sheet)

/** Pages and sheets on the screen that are for signed-in users. */
const userLayers = new WeakSet<Layer>()

/**
 * Asks the user to sign in again when their session has ended. If they don't, the pages that need a signed-in user close,
 * together with what lies over them.
 */
const signInOrLeave = oneAtATime(async () => {
  if (await ensureLoggedInAsync()) return
  const isForAnybody = (layer: Layer) => layer.kind === 'page' && layer.phase !== 'leaving' && !userLayers.has(layer)
  for (const layer of layers.stack.slice(layers.stack.findLastIndex(isForAnybody) + 1)) layer.close()
})

/**
 * Covers a page with the sign-in when the user's session has ended. After signing in they find the page as they left it; if
 * another user signs in, it closes.
 */
const ofUser = <Args, Answer>(Content: Observer<LayerProps<Args, Answer>>) =>
  observer(function UserPage(props: LayerProps<Args, Answer>) {
    const { isLoggedIn } = userStore
    const { layer } = props
    useEffect(() => {
      userLayers.add(layer)
      if (!isLoggedIn && layer.phase !== 'leaving') signInOrLeave()
    }, [isLoggedIn, layer])
    return createElement(Content, props)
  })
