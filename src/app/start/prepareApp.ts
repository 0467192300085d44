import { when } from 'mobx'
import { appEvents } from '~/api/client/events'
import { delay } from '~/device/clock'
import { openUserLog } from '~/device/userLog'
import { fetchRemoteConfig, restoreRemoteConfig } from '~/stores/config/configFetch'
import { retryOnReconnect } from '~/stores/config/connection'
import { apiHosts, loadRealm } from '~/stores/config/hosts'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { loadDeviceUserKey } from '~/stores/deviceKey'
import { cartCount } from '~/stores/user/counts'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { userStore } from '~/stores/user/user'
import { connectApiClient, readDeviceIdentifiers } from './connectApiClient'
import { installErrorHooks } from './errorHooks'
import { watchConnection } from './watchConnection'

async function attempt(name: string, step: () => unknown) {
  console.debug(`[Prepare] ${name}`)
  try {
    await step()
  } catch (error) {
    console.debug(`[Prepare] ${name} error: ${error}`)
  }
}

const fiveSeconds = () => delay(5000)

/**
 * Marks the first configuration as awaited until it has arrived or failed, since some taps depend on it. If the response takes
 * long, `watchConnection` sends another request, which may be faster.
 */
async function awaitConfig(request: Promise<void>) {
  remoteConfig.isLoadingFirst = !remoteConfig.isReady
  await Promise.race([request, when(() => remoteConfig.isReady)]).finally(() => {
    remoteConfig.isLoadingFirst = false
  })
}

/**
 * Prepares all that the first screen needs, strictly in this order. `beginScreen` resolves once the screen has requested its
 * cards: the configuration is requested after them, since the user waits for the cards. If a step fails, the app starts anyway,
 * and the reason is returned.
 */
export async function prepareApp(beginScreen: () => Promise<unknown>): Promise<string | undefined> {
  try {
    installErrorHooks()
    connectApiClient()
    await attempt('user key', loadDeviceUserKey)
    openUserLog()
    apiHosts.load()
    loadRealm()
    console.debug('[Prepare] realm')
    await attempt('apis', readDeviceIdentifiers)
    sessionEnd.watchPendingSignOut()
    await attempt('config', () => {
      restoreRemoteConfig()
      const cardsRequested = beginScreen().catch(() => {})
      const request = cardsRequested.then(fetchRemoteConfig)
      void cardsRequested.then(askAboutUser)
      return Promise.race([awaitConfig(request), fiveSeconds()])
    })
    refetchConfigOnChanges()
    return undefined
  } catch (error) {
    console.debug(`[Prepare] ended early: ${error}`)
    return String(error)
  }
}

function refetchConfigOnChanges() {
  const refetch = () => void fetchRemoteConfig().catch(() => {})
  apiHosts.onSelected = refetch
  userStore.onSignedOut(refetch)
  watchConnection(fetchRemoteConfig)
}

/** Requests the number on 购物袋, and whether the user is new, without waiting for the configuration. */
function askAboutUser() {
  cartCount.startAutoRefresh()
  appEvents.subscribe('cart', () => cartCount.refresh().catch(() => {}))
  void retryOnReconnect(userStore.settleNewUserFlag)
}
