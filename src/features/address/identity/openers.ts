import type { RealNameRecord } from '~/api/account/userAuth'
import { userPage } from '~/navigation/signInGuard'

/** Adds somebody whom the customs are to know, or changes who is given. */
export const openRealNameEditorPage = userPage<{ record?: RealNameRecord }>(() => import('./RealNameEditorPage'))
