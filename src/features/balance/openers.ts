import { userPage } from '~/navigation/signInGuard'

export const openBalancePage = userPage(() => import('./BalancePage'))

/** Lets the user top up their balance. Pages that show the balance read it again after that. */
export const openRechargePage = userPage(() => import('./RechargePage'))
