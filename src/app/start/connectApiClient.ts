import { requestSettings } from '~/api/client/request'
import { deviceIdentifiers, phone } from '~/device/phone'
import { connection } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { deviceUserKey } from '~/stores/deviceKey'
import { privacy } from '~/stores/user/privacy'
import { userStore } from '~/stores/user/user'

/** `devtoken` is the phone's token at the push service. Requests go without those that are unknown. */
export const identifiers = { devid: '', android_id: '', devtoken: '' }

export const readDeviceIdentifiers = () => void Object.assign(identifiers, deviceIdentifiers())

const settings: typeof requestSettings = {
  user: () => userStore.currentUserId,
  sessionEnder: userStore.sessionEnder,
  onAway: connection.markUnanswered,
  onDone: connection.markAnswered,
  commonParams: () => ({
    devtype: 'android',
    os: phone.os,
    rv: phone.appVersion,
    ...(phone.model && { model: phone.model }),
    ...identifiers,
    img_fmt: 'png',
    user_id: userStore.userIdOrZero,
    privacy_recommned: privacy.recommend ? '1' : '0',
    user_key: deviceUserKey(),
    abt: remoteConfig.config?.abt,
    app_type: 'app',
    ch: 'apk',
    idfa: '',
    asa: '',
  }),
}

export const connectApiClient = () => void Object.assign(requestSettings, settings)
