import { when } from 'mobx'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Layer, layers } from './layers'

/**
 * Waits for the configuration of a first start, whose screen shows sooner: for what is decided by it once, such as whether a site exists
 * or who has to sign in. The user sees that a page is on its way, and can turn back from it. Answers whether he still waits.
 */
export async function untilConfigured() {
  if (!remoteConfig.isAwaited) return true
  const wait = new Layer('dialog', () => {})
  layers.expect(wait)
  await when(() => !remoteConfig.isAwaited || wait.phase === 'leaving')
  layers.remove(wait)
  return wait.phase !== 'leaving'
}
