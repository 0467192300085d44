import { page, popup } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { WonPrize } from './winning/WonPopup'

export const openRafflePage = page<{ id: string }>(() => import('./winning/RafflePage'))
export const openOfferPage = page<{ id: string }>(() => import('./winning/OfferPage'))

/** Returns whether the user wants to choose the prize's address now. */
export const showWonPrize = popup<WonPrize, boolean>(() => import('./winning/WonPopup'))

export const openPrizePage = userPage<{ id: string }, true>(() => import('./prizes/PrizePage'))

export const openCoinsPage = userPage(() => import('./coins/CoinsPage'))
