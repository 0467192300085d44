import { userBindMobile } from '~/api/session'
import { fetchRemoteConfig } from '~/stores/configFetch'
import { userStore } from '~/stores/user'
import type { BindMobileResult } from './openers'

/** Signs in with the code that was sent to the phone. Fails like the request does, and then nobody is signed in. */
export async function signIn(mobile: string, captcha: string): Promise<BindMobileResult> {
  const result = await userBindMobile({ mobile, captcha })
  userStore.storeUserId(result)
  void fetchRemoteConfig().catch(() => {})
  return { uid: userStore.currentUserId, is_newbie: result.is_newbie }
}
