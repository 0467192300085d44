import { userBindMobile } from '~/api/account/session'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { userStore } from '~/stores/user/user'
import { showToastMessage } from '~/ui/feedback/feedback'
import type { BindMobileResult } from './openers'

/** Signs in with the code that was sent to the phone. Fails like the request does, and then nobody is signed in. */
export async function signIn(mobile: string, captcha: string): Promise<BindMobileResult> {
  await sessionEnd.settled()
  const result = await userBindMobile({ mobile, captcha })
  userStore.storeUserId(result)
  if (!userStore.isLoggedIn) throw new Error('登录失败，请稍后再试')
  // Whose account is closed is signed out again by what comes now, and should know why.
  fetchRemoteConfig().then(
    () => showToastMessage(remoteConfig.config?.user_info?.frozen.banned),
    () => {},
  )
  return { uid: userStore.currentUserId, is_newbie: result.is_newbie }
}
