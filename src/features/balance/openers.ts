import { userPage } from '~/navigation/signInGuard'

export const openBalancePage = userPage(() => import('./BalancePage'))

/** Opens the page on which yen are laid up. Pages that show the balance read it anew afterwards. */
export const openRechargePage = userPage(() => import('./RechargePage'))
