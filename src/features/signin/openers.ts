import { type Opener, page, popup } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'

/** The looks of the sign-in, with the numbers by which the back end names them. */
export const LoginWidgetType = { pop: 1, popV2: 2, pageYellow: 3, pageRed: 4 } as const

export interface BindMobileResult {
  uid: string
  /** 1 when this sign-in registered the phone number. */
  is_newbie: number
}

const openers: Record<1 | 2 | 3 | 4, Opener<object, BindMobileResult>> = {
  1: popup<object, BindMobileResult>(() => import('./styles/LoginPopPanel')),
  2: popup<object, BindMobileResult>(() => import('./styles/LoginPopV2Panel')),
  3: page<object, BindMobileResult>(() => import('./styles/LoginPageYellow')),
  4: page<object, BindMobileResult>(() => import('./styles/LoginPageRed')),
}

/** Shows the sign-in in the look that the configuration names. Answers who has signed in, or nothing if the user closed it. */
export const showSignInPanel = () => openers[remoteConfig.config?.login?.type ?? 1]()
