import { when } from 'mobx'
import { appEvents } from '~/api/client/events'
import { openUserLog } from '~/device/userLog'
import { fetchRemoteConfig, recallRemoteConfig } from '~/stores/config/configFetch'
import { apiHosts, loadRealm } from '~/stores/config/hosts'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { loadDeviceUserKey } from '~/stores/deviceKey'
import { cartCount, unreadCount } from '~/stores/user/counts'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { userStore } from '~/stores/user/user'
import { connectApiClient, readDeviceIdentifiers } from './connectApiClient'
import { installErrorHooks } from './errorHooks'
import { watchConnection } from './watchConnection'

/** Runs a step of the start that the app can do without. A failure is logged, and the next step follows. */
async function attempt(name: string, step: () => Promise<void>) {
  console.debug(`[Prepare] ${name}`)
  try {
    await step()
  } catch (error) {
    console.debug(`[Prepare] ${name} error`, error)
  }
}

/** The longest time for which the start itself waits for the first configuration. */
const fiveSeconds = () => new Promise<void>((resolve) => setTimeout(resolve, 5000))

/**
 * Has the taps that the configuration decides wait for the first one, until it is there or can't be had. Where its answer takes long,
 * `watchConnection` asks again, and may hear sooner.
 */
async function awaitConfig(answer: Promise<void>) {
  remoteConfig.isAwaited = !remoteConfig.isReady
  await Promise.race([answer, when(() => remoteConfig.isReady)]).finally(() => {
    remoteConfig.isAwaited = false
  })
}

/**
 * Prepares all that the first screen needs, strictly in this order. `beginScreen` answers once the screen has asked for its cards: the
 * configuration is asked for after them, since they are what the user waits for. If a step fails, the app starts all the same, and the
 * reason is answered.
 */
export async function prepareApp(beginScreen: () => Promise<unknown>): Promise<string | undefined> {
  try {
    installErrorHooks()
    connectApiClient()
    await attempt('user key', loadDeviceUserKey)
    openUserLog()
    apiHosts.load()
    loadRealm()
    await attempt('apis', readDeviceIdentifiers)
    sessionEnd.follow()
    await attempt('config', () => {
      recallRemoteConfig()
      const answer = beginScreen().then(fetchRemoteConfig, fetchRemoteConfig)
      return Promise.race([awaitConfig(answer), fiveSeconds()])
    })
    followChanges()
    userStore.settleNewUserFlag()
    return undefined
  } catch (error) {
    console.debug('[Prepare] ended early', error)
    return String(error)
  }
}

/** Loads the configuration again when the user signs out or another host answers, and keeps the counts on the tabs up to date. */
function followChanges() {
  const refetch = () => void fetchRemoteConfig().catch(() => {})
  apiHosts.onSelected = refetch
  userStore.onSignedOut(refetch)
  watchConnection(fetchRemoteConfig)
  cartCount.follow()
  appEvents.subscribe('cart', () => cartCount.refresh().catch(() => {}))
  unreadCount.follow()
}
