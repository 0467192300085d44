import { jsonToInt } from '~/api/client/read'
import { userGetAsyncConfig } from '~/api/content/config'
import { timeSince, utcToday } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { UserQuery } from './UserQuery'

/** What customs still need to know about the user's identity. */
export const identityStatus = new UserQuery(() => userGetAsyncConfig({}))

export const refreshIdentityStatus = () =>
  identityStatus.refresh().catch((error) => console.debug(`updateForceUploadImageTip error: ${error}`))

const lastDismissed = new StoredUserValue(SharedPreferenceKey.userAuthTips, jsonToInt)

class UserAuthTipsStore {
  constructor() {
    makeState(this)
  }

  private get isDue() {
    return timeSince(lastDismissed.value, utcToday()) > 0
  }

  /** Whether the 我的 tab shows a red dot. */
  get mineTab() {
    return this.isDue && identityStatus.value?.my_tips
  }

  /** Whether the entry for verifying the identity shows a red dot. */
  get mineCert() {
    return this.isDue && identityStatus.value?.user_auth_tips
  }

  dismiss() {
    lastDismissed.set(utcToday())
  }
}

export const userAuthTips = new UserAuthTipsStore()
