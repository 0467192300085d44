import { popup } from '~/navigation/opener'

/** Where sign-in was asked for. */
export type LoginScene = 'goods' | 'search' | 'post' | 'mine' | 'freeBuy' | 'card'

export interface BindMobileResult {
  uid: number
  is_newbie: number
}

/** Answers who signed in, or nothing when the user left it. */
export const showSignInPanel = popup<{ scene?: LoginScene }, BindMobileResult>(() => import('./SignInPanel'))
