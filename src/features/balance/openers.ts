import { userPage } from '~/navigation/signInGuard'

export const openBalancePage = userPage(() => import('./BalancePage'))

/** Whoever shows the balance reads it anew when this page has closed. */
export const openRechargePage = userPage(() => import('./RechargePage'))
