import { page, popup } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { WonPrize } from './winning/WonPopup'

export const openRafflePage = page<{ id: string }>(() => import('./winning/RafflePage'))
export const openOfferPage = page<{ id: string }>(() => import('./winning/OfferPage'))

/** Shows what the user has got. Answers whether the address for it is to be chosen now. */
export const showWonPrize = popup<WonPrize, boolean>(() => import('./winning/WonPopup'))

/** Begins with the prizes that have come so far: those without an address, unless told. */
export const openPrizesPage = userPage<{ status?: number }>(() => import('./prizes/PrizesPage'))
export const openPrizePage = userPage<{ id: string }>(() => import('./prizes/PrizePage'))

export const openCoinsPage = userPage(() => import('./coins/CoinsPage'))
