import { reaction } from 'mobx'
import { hostChoice } from '~/api/hosts'
import { requestSettings } from '~/api/request'
import { deviceIdentifiers, phone } from '~/device/phone'
import { connection } from '~/stores/connection'
import { deviceUserKey } from '~/stores/deviceKey'
import { apiHosts } from '~/stores/hosts'
import { privacy } from '~/stores/privacy'
import { remoteConfig } from '~/stores/remoteConfig'
import { userStore } from '~/stores/user'

let identifiers = { devid: '', android_id: '' }

export async function readDeviceIdentifiers() {
  identifiers = await deviceIdentifiers()
}

/** Connects the request road with the stores that lie above it. */
export function connectRequestRoad() {
  hostChoice.selected = apiHosts.selectedApiHost
  requestSettings.onSessionEnded = userStore.logOutLocally
  requestSettings.onReached = () => {
    connection.reached()
    apiHosts.reached()
  }
  requestSettings.onHostLost = (host) => {
    connection.lost()
    apiHosts.switchAfterError(host)
  }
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

/** While the back end is away, asks for it again and again, a little less often each time, and at once when the network is back. */
export function watchConnection(ask: () => Promise<void>) {
  let pause = 1000
  let timer: ReturnType<typeof setTimeout>
  const retry = async () => {
    clearTimeout(timer)
    if (!connection.isLost) return
    await ask().catch(() => {})
    pause = Math.min(pause * 1.5, 15_000)
    timer = setTimeout(retry, pause)
  }
  addEventListener('online', retry)
  reaction(
    () => connection.isLost,
    (isLost) => {
      pause = 1000
      if (isLost) timer = setTimeout(retry, pause)
    },
    { fireImmediately: true },
  )
}
