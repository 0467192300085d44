import type { RealNameRecord } from '~/api/account/userAuth'
import { userPage } from '~/navigation/signInGuard'

/** Adds a person whom customs are to know, or changes the given one. */
export const openRealNameEditorPage = userPage<{ record?: RealNameRecord }>(() => import('./RealNameEditorPage'))
