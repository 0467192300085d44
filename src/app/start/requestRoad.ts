import { when } from 'mobx'
import { hostChoice } from '~/api/hosts'
import { requestSettings } from '~/api/request'
import { deviceIdentifiers, phone } from '~/device/phone'
import { connection } from '~/stores/config/connection'
import { apiHosts } from '~/stores/config/hosts'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { deviceUserKey } from '~/stores/deviceKey'
import { privacy } from '~/stores/user/privacy'
import { userStore } from '~/stores/user/user'

let identifiers = { devid: '', android_id: '' }

export async function readDeviceIdentifiers() {
  identifiers = deviceIdentifiers()
}

/** Connects the request road with the stores that lie above it. */
export function connectRequestRoad() {
  hostChoice.selected = apiHosts.selectedApiHost
  requestSettings.onSessionEnded = userStore.endSession
  requestSettings.onLost = connection.lost
  requestSettings.commonParams = () => ({
    devtype: 'android',
    os: phone.os,
    rv: phone.appVersion,
    ...(phone.model && { model: phone.model }),
    ...identifiers,
    img_fmt: 'png',
    user_id: userStore.currentUserId,
    privacy_recommned: privacy.recommend ? '1' : '0',
    user_key: deviceUserKey(),
    abt: remoteConfig.config?.abt,
    app_type: 'app',
    ch: 'apk',
    devtoken: '',
    idfa: '',
    asa: '',
  })
}

/**
 * Asks for the configuration while it is missing or the back end is away: a little less often each time, and at once when
 * the network is back.
 */
export async function watchConnection(ask: () => Promise<void>) {
  addEventListener('offline', connection.lost)
  for (let pause = 1000; ; pause = Math.min(pause * 1.5, 15_000)) {
    const wellSince = Date.now()
    await when(() => connection.isLost || !remoteConfig.isReady)
    // What fails again at once, such as a single broken page, is no reason to ask each second.
    if (Date.now() - wellSince > 30_000) pause = 1000
    await new Promise((resolve) => {
      setTimeout(resolve, pause)
      addEventListener('online', resolve, { once: true })
    })
    apiHosts.forgiveAll()
    await ask().catch(() => {})
  }
}
