import { when } from 'mobx'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Layer, layers } from './layers'

let last: Layer | undefined

/**
 * Waits for the configuration of a first start, for taps that depend on it, such as one on a site. Also waits for the `code` that
 * the tap needs, if that is still loading. The user sees that a page is loading. Returns `false` if they have gone back, or
 * tapped something else since.
 */
export async function waitForConfig(code?: Promise<unknown>) {
  if (!remoteConfig.isLoadingFirst && !code) return true
  last?.close()
  const wait = new Layer('dialog', () => {})
  last = wait
  layers.addLoading(wait)
  const isReady = Promise.allSettled([code, when(() => !remoteConfig.isLoadingFirst)])
  await Promise.race([isReady, when(() => wait.phase === 'leaving')])
  layers.remove(wait)
  return wait.phase !== 'leaving'
}
