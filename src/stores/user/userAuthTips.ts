import { makeAutoObservable } from 'mobx'
import { now } from '~/device/clock'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '~/stores/config/remoteConfig'

const today = () => Math.floor(now() / 86_400_000)

/** The red dots that remind of the identity check. Dismissed, they rest until tomorrow. */
class UserAuthTipsStore {
  private dismissedOn = preferences.readInt(SharedPreferenceKey.userAuthTips) ?? 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** On the mine tab. */
  get mineTab() {
    return today() > this.dismissedOn && remoteConfig.userAuthTips?.my_tips === 1
  }

  /** On the entry of the identity check. */
  get mineCert() {
    return today() > this.dismissedOn && remoteConfig.userAuthTips?.user_auth_tips === 1
  }

  dismiss() {
    this.dismissedOn = today()
    preferences.write(SharedPreferenceKey.userAuthTips, this.dismissedOn)
  }
}

export const userAuthTips = new UserAuthTipsStore()
