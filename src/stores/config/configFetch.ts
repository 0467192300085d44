import { appEvents } from '~/api/client/events'
import { ApiError, isLostResponse } from '~/api/client/request'
import { parseRemoteAppConfig, type RemoteAppConfig, userGetConfig } from '~/api/content/config'
import { pageSettled } from '~/device/idle'
import { SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { CachedRequest } from '../CachedRequest'
import { LatestRequest } from '../LatestRequest'
import { searchSettings } from '../search/searchSettings'
import { sendStatRecord } from '../statistics'
import { offByDefault, StoredValue } from '../storage/StoredValue'
import { sessionEnd } from '../user/sessionEnd'
import { userStore } from '../user/user'
import { identityStatus } from '../user/userAuthTips'
import { connection } from './connection'
import { apiHosts } from './hosts'
import { remoteConfig } from './remoteConfig'

const latestFetch = new LatestRequest()

function attempt<T>(step: () => T) {
  try {
    return step()
  } catch (error) {
    writeUserLog('a part of the configuration is left out', error)
    return undefined
  }
}
const readConfig = (json: unknown) => attempt(() => parseRemoteAppConfig(json))

const cachedConfig = new CachedRequest('config', () => userGetConfig({}), readConfig)

export function restoreRemoteConfig() {
  const { last } = cachedConfig
  if (!last) return
  remoteConfig.config = last
  remoteConfig.owner = undefined
}

/** Fails if the request does, and the old configuration stays. */
export async function fetchRemoteConfig() {
  const uid = userStore.currentUserId
  await latestFetch.resend(fetchConfig, (config) => {
    // Ignore a configuration that was requested for another user. Each sign-in and sign-out requests a new one.
    if (uid !== userStore.currentUserId) return
    applyRemoteConfig(config)
    void pageSettled().then(() => identityStatus.refresh().catch(() => {}))
  })
  void pageSettled().then(reportSignInLook)
}

const reportSignInLook = () =>
  sendStatRecord({ ns: 'login_v2', mt: 'config', pos: String(remoteConfig.config?.login?.type ?? 1) })

async function fetchConfig() {
  const host = apiHosts.selectedApiHost()
  try {
    const config = await cachedConfig.fetch()
    connection.markReachable()
    return config
  } catch (error) {
    connection.markLost()
    // An error page, or another service, is no answer of the API.
    if (!(error instanceof ApiError) || isLostResponse(error)) apiHosts.switchAfterError(host)
    throw error
  }
}

export function applyRemoteConfig(json: unknown) {
  const config = readConfig(json)
  if (!config) return
  Object.assign(remoteConfig, { config, owner: userStore.currentUserId })
  attempt(() => applySearchDefaults(config))
  attempt(() => apiHosts.updateHostList(config.api_host_list))
  if (config.user_info?.frozen.banned && userStore.isLoggedIn) {
    console.debug('[🛠Config] 被封禁，清空用户信息')
    sessionEnd.signOut()
  }
  appEvents.publish('configUpdate')
}

const proposedTranslation = new StoredValue(SharedPreferenceKey.searchGeneralTranslate, offByDefault)

/** If the service changes its own defaults, they replace what the user chose before. */
function applySearchDefaults({ site_config }: RemoteAppConfig) {
  searchSettings.followProposedSites()
  const translate = site_config?.ai_search?.enable_translate === true
  if (translate !== proposedTranslation.value) {
    proposedTranslation.set(translate)
    searchSettings.change({ translate })
  }
}
