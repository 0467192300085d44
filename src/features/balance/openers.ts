import { userPage } from '~/navigation/signInGuard'

export const openBalancePage = userPage(() => import('./BalancePage'))

/** Lets the user top up their balance. Pages that show the balance then reload it. */
export const openRechargePage = userPage(() => import('./RechargePage'))
