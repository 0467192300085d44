import { jsonToInt } from '~/api/client/read'
import { userGetAsyncConfig } from '~/api/content/config'
import { timeSince, today } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { UserQuery } from './UserQuery'

/** What the user's identity still lacks for customs. */
export const identityLacks = new UserQuery(() => userGetAsyncConfig({}))

/** Reloads it in the background, so the user isn't told of a failure. */
export const refreshIdentityLacks = () => identityLacks.refresh().catch(() => {})

/** The day on which the user last dismissed the reminders of the identity check. */
const lastDay = new StoredUserValue(SharedPreferenceKey.userAuthTips, jsonToInt)

/** The red dots that remind of the identity check. Dismissed, they rest until tomorrow. */
class UserAuthTipsStore {
  constructor() {
    makeState(this)
  }

  private get isDue() {
    return timeSince(lastDay.value, today()) > 0
  }

  /** Whether the mine tab shows a red dot. */
  get mineTab() {
    return this.isDue && identityLacks.value?.my_tips
  }

  /** Whether the entry of the identity check shows a red dot. */
  get mineCert() {
    return this.isDue && identityLacks.value?.user_auth_tips
  }

  dismiss() {
    lastDay.set(today())
  }
}

export const userAuthTips = new UserAuthTipsStore()
