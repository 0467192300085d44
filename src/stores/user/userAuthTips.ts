import { userGetAsyncConfig } from '~/api/content/config'
import { jsonToInt } from '~/api/road/read'
import { timeSince, today } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { UserValue } from '../kept/UserValue'
import { UserBound } from './UserBound'

/** What the user's identity still lacks for the customs. */
export const identityLacks = new UserBound(() => userGetAsyncConfig({}))

/** The day on which the user last dismissed the reminders of the identity check. */
const lastDay = new UserValue(SharedPreferenceKey.userAuthTips, jsonToInt)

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
    lastDay.keep(today())
  }
}

export const userAuthTips = new UserAuthTipsStore()
