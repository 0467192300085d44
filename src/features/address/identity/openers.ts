import type { RealNameRecord } from '~/api/account/userAuth'
import { userPage } from '~/navigation/signInGuard'

export const openRealNameEditorPage = userPage<{ record?: RealNameRecord }>(() => import('./RealNameEditorPage'))
