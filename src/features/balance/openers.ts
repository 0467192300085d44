import { userPage } from '~/navigation/signInGuard'

export const openBalancePage = userPage(() => import('./BalancePage'))

/** Pages that show the balance reload it after a top-up. */
export const openRechargePage = userPage(() => import('./RechargePage'))
