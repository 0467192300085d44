import { dialog, page } from '~/navigation/opener'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import type { PrivacySwitchKind } from './switches'

export const openGeneralPage = page(() => import('./GeneralPage'))
export const openPrivacyPage = page(() => import('./PrivacyPage'))
export const openPrivacySwitchPage = page<{ kind: PrivacySwitchKind }>(() => import('./PrivacySwitchPage'))

const showAccountCancelDialog = dialog<object, boolean>(() => import('./AccountCancelDialog'))

export const cancelAccount = async () => {
  if (await ensureLoggedInAsync()) await showAccountCancelDialog()
}
