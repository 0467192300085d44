import { when } from 'mobx'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Layer, layers } from './layers'

let last: Layer | undefined

/**
 * Waits for the configuration of a first start, whose screen shows sooner: for a tap that is answered by it, such as one on a site. The user
 * sees that a page is on its way. Answers `false` if he has turned back from it, or has tapped something else since.
 */
export async function untilConfigured() {
  if (!remoteConfig.isAwaited) return true
  last?.close()
  const wait = new Layer('dialog', () => {})
  last = wait
  layers.expect(wait)
  await when(() => !remoteConfig.isAwaited || wait.phase === 'leaving')
  layers.remove(wait)
  return wait.phase !== 'leaving'
}
