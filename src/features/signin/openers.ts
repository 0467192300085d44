import type { CodeIn } from '~/api/client/read'
import { signInLooks } from '~/api/content/config'
import { type Opener, page, popup } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'

export interface BindMobileResult {
  uid: string
  /** Whether this sign-in registered the phone number. */
  is_newbie: boolean
}

const openers: Record<CodeIn<typeof signInLooks>, Opener<object, BindMobileResult>> = {
  [signInLooks.pop]: popup<object, BindMobileResult>(() => import('./styles/LoginPopPanel')),
  [signInLooks.popV2]: popup<object, BindMobileResult>(() => import('./styles/LoginPopV2Panel')),
  [signInLooks.pageYellow]: page<object, BindMobileResult>(() => import('./styles/LoginPageYellow')),
  [signInLooks.pageRed]: page<object, BindMobileResult>(() => import('./styles/LoginPageRed')),
}

/** Resolves with `undefined` if the user closed it. */
export const showSignInPanel = () => openers[remoteConfig.config?.login?.type ?? signInLooks.pop]()
