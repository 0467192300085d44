import { when } from 'mobx'
import { jsonToInt, jsonToObject } from '~/api/client/read'
import { signInPrompts } from '~/api/content/config'
import { now, timeSince } from '~/device/clock'
import { SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { openLoginPage } from '~/navigation/signInGuard'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { StoredValue } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'

/** The pages that users can see without signing in, unless the configuration demands it. */
type BrowsingScene = 'goods' | 'search' | 'post'

/** Asks as often as the configuration says; by default, each time. Returns whether the user may go on. */
export async function ensureLoginForBrowsingScene(scene: BrowsingScene) {
  if (userStore.isLoggedIn) return true
  await when(() => !remoteConfig.isLoadingFirst)
  const policy = remoteConfig.config?.login?.[scene]
  if (policy === signInPrompts.never || (policy === signInPrompts.onceADay && hasAskedToday(scene))) return true
  await openLoginPage()
  if (policy === signInPrompts.onceADay) nextChecks.set({ ...nextChecks.value, [scene]: secondsNow() + day })
  return policy !== signInPrompts.always || userStore.isLoggedIn
}

const day = 86_400
const secondsNow = () => Math.floor(now() / 1000)

/** By kind of page, in seconds since 1970. Damaged times are ignored. */
const nextChecks = new StoredValue(SharedPreferenceKey.needCheckLogin, (json) => {
  const times = jsonToObject(json)
  if (json !== undefined && !times) writeUserLog('[Login]', new TypeError('the times of the next checks are no object'))
  return times
})
const hasAskedToday = (scene: BrowsingScene) => timeSince(jsonToInt(nextChecks.value?.[scene]) - day, secondsNow()) < day
