import { userPage } from '~/features/signin/guard'

export const openBalancePage = userPage(() => import('./BalancePage'))

/** Whoever shows the balance reads it anew when this page has closed. */
export const openRechargePage = userPage(() => import('./RechargePage'))
