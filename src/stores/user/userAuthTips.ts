import { now } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '../config/remoteConfig'

const today = () => Math.floor(now() / 86_400_000)

/** The red dots that remind of the identity check. Dismissed, they rest until tomorrow. */
class UserAuthTipsStore {
  constructor() {
    makeState(this)
  }

  private get isDue() {
    return today() > (preferences.readInt(SharedPreferenceKey.userAuthTips) ?? 0)
  }

  /** On the mine tab. */
  get mineTab() {
    return this.isDue && remoteConfig.userAuthTips?.my_tips === 1
  }

  /** On the entry of the identity check. */
  get mineCert() {
    return this.isDue && remoteConfig.userAuthTips?.user_auth_tips === 1
  }

  dismiss() {
    preferences.write(SharedPreferenceKey.userAuthTips, today())
  }
}

export const userAuthTips = new UserAuthTipsStore()
