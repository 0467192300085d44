import { observer } from 'mobx-react-lite'
import { createElement, useEffect } from 'react'
import { userStore } from '~/stores/user/user'
import { appParts } from './appParts'
import { type Layer, layers } from './layers'
import { oneAtATime } from './oneAtATime'
import { type LayerProps, type Observer, page, type ReadyOpener, sheet } from './opener'

/** The layer of the last sign-in. */
export const signInPanel = { layer: undefined as Layer | undefined }

const showPanel = oneAtATime(() => appParts.signIn())

/** Opens the sign-in, even if a user is signed in. Calls while it is open wait for the same one. */
export async function openLoginPage() {
  const { layer } = signInPanel
  // Another page covers the open sign-in, so that the user doesn't see it. Close it, and open a new one on top.
  if (layer && layer.phase !== 'leaving' && layers.isDisappearing(layer)) {
    layer.close()
    await showPanel()
  }
  return showPanel()
}

/** Returns whether a user is signed in. If not, opens the sign-in, and the caller should drop the action. */
export function ensureLoggedIn() {
  if (!userStore.isLoggedIn) void openLoginPage()
  return userStore.isLoggedIn
}

export function runIfLoggedIn(act: () => unknown) {
  if (ensureLoggedIn()) act()
}

export async function ensureLoggedInAsync() {
  if (!userStore.isLoggedIn) await openLoginPage()
  return userStore.isLoggedIn
}

const forUsers =
  (kind: typeof page) =>
  <Args = object, Result = void>(load: Parameters<typeof page<Args, Result>>[0]): ReadyOpener<Args, Result> => {
    const open = kind<Args, Result>(async () => ({ default: ofUser((await load()).default) }))
    const openIfLoggedIn = async (...args: Parameters<typeof open>) => ((await ensureLoggedInAsync()) ? open(...args) : undefined)
    return Object.assign(openIfLoggedIn, { load: open.load })
  }

export const userPage = forUsers(page)
export const userSheet = forUsers(sheet)

const userLayers = new WeakSet<Layer>()

/**
 * Asks the user to sign in again when their session has ended. If they don't, the pages for signed-in users close, together with
 * everything above them.
 */
const signInOrLeave = oneAtATime(async () => {
  if (await ensureLoggedInAsync()) return
  const isForAnybody = (layer: Layer) => layer.kind === 'page' && layer.phase !== 'leaving' && !userLayers.has(layer)
  for (const layer of layers.stack.slice(layers.stack.findLastIndex(isForAnybody) + 1)) layer.close()
})

/**
 * Covers a page with the sign-in when the user's session has ended. After signing in, they find the page as they left it. If
 * another user signs in, it closes.
 */
const ofUser = <Args, Result>(Content: Observer<LayerProps<Args, Result>>) =>
  observer(function UserPage(props: LayerProps<Args, Result>) {
    const { isLoggedIn } = userStore
    const { layer } = props
    useEffect(() => {
      userLayers.add(layer)
      if (!isLoggedIn && layer.phase !== 'leaving') signInOrLeave()
    }, [isLoggedIn, layer])
    return createElement(Content, props)
  })
