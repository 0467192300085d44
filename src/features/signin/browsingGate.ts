import { jsonToInt, jsonToObject } from '~/api/road/read'
import { now, timeSince } from '~/device/clock'
import { SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { openLoginPage } from '~/navigation/signInGuard'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { PhoneValue } from '~/stores/kept/PhoneValue'
import { userStore } from '~/stores/user/user'

const onceADay = 1
const always = 2

/** What anybody may look at, unless the configuration wants to know who looks. */
type BrowsingScene = 'goods' | 'search' | 'post'

/**
 * Asks whoever browses without being signed in to do so, as often as the configuration wants it. Answers whether to go on:
 * `if (await ensureLoginForBrowsingScene('goods')) ...`. Without a configuration it asks each time, and lets everybody pass.
 */
export async function ensureLoginForBrowsingScene(scene: BrowsingScene) {
  if (userStore.isLoggedIn) return true
  const policy = remoteConfig.config?.login?.[scene]
  if (policy === 0 || (policy === onceADay && hasAskedToday(scene))) return true
  await openLoginPage()
  if (policy === onceADay) nextChecks.keep({ ...nextChecks.value, [scene]: secondsNow() + day })
  return policy !== always || userStore.isLoggedIn
}

const day = 86_400
const secondsNow = () => Math.floor(now() / 1000)

/** When each scene may ask again, in seconds. Damaged times count as none. */
const nextChecks = new PhoneValue(SharedPreferenceKey.needCheckLogin, (json) => {
  const times = jsonToObject(json)
  if (json !== undefined && !times) writeUserLog('[Login]', new TypeError('the times of the next checks are no object'))
  return times
})
const hasAskedToday = (scene: BrowsingScene) => timeSince(jsonToInt(nextChecks.value?.[scene]) - day, secondsNow()) < day
