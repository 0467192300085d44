import { openUserLog } from '~/device/userLog'
import { fetchRemoteConfig, recallRemoteConfig } from '~/stores/config/configFetch'
import { apiHosts, loadRealm } from '~/stores/config/hosts'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { loadDeviceUserKey } from '~/stores/deviceKey'
import { cartCount, unreadCount } from '~/stores/user/counts'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { userStore } from '~/stores/user/user'
import { installErrorHooks } from './errorHooks'
import { connectRequestRoad, readDeviceIdentifiers } from './requestRoad'
import { watchConnection } from './watchConnection'

/** A step that the app can do without: its failure is logged, and the chain goes on. */
async function attempt(name: string, step: () => Promise<void>) {
  console.debug(`[Prepare] ${name}`)
  try {
    await step()
  } catch (error) {
    console.debug(`[Prepare] ${name} error`, error)
  }
}

/** The longest time for which the start waits for the configuration. After it the first screen shows, and the configuration follows. */
const fiveSeconds = () => new Promise<void>((resolve) => setTimeout(resolve, 5000))

/**
 * Makes everything ready that the first screen counts on, strictly in this order. `meanwhile` runs while the configuration is on its way.
 * Answers what ended the chain, if anything did; the app starts all the same.
 */
export async function prepareApp(meanwhile: () => unknown): Promise<string | undefined> {
  try {
    installErrorHooks()
    connectRequestRoad()
    await attempt('user key', loadDeviceUserKey)
    openUserLog()
    apiHosts.load()
    loadRealm()
    await attempt('apis', readDeviceIdentifiers)
    sessionEnd.follow()
    await attempt('config', () => {
      recallRemoteConfig()
      const config = fetchRemoteConfig()
      meanwhile()
      return Promise.race([config, remoteConfig.isReady ? undefined : fiveSeconds()])
    })
    followChanges()
    userStore.settleNewUserFlag()
    return undefined
  } catch (error) {
    console.debug('[Prepare] ended early', error)
    return String(error)
  }
}

/** From now on another user, or another host, may bring another configuration. */
function followChanges() {
  const refetch = () => void fetchRemoteConfig().catch(() => {})
  apiHosts.onSelected = refetch
  userStore.onSignedOut(refetch)
  watchConnection(fetchRemoteConfig)
  cartCount.follow()
  unreadCount.follow()
}
