import type { RealNameRecord } from '~/api/account/userAuth'
import { userPage } from '~/navigation/signInGuard'

/** Adds a person's identity for customs, or changes the given one. */
export const openRealNameEditorPage = userPage<{ record?: RealNameRecord }>(() => import('./RealNameEditorPage'))
