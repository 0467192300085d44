import type { RealNameRecord } from '~/api/account/userAuth'
import { userPage } from '~/navigation/signInGuard'

/** Lets the user enter a person's identity for customs. */
export const openRealNameEditorPage = userPage<{ record?: RealNameRecord }>(() => import('./RealNameEditorPage'))
