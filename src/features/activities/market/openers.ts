import { page, popup } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { WonPrize } from './winning/WonPopup'

export const openRafflePage = page<{ id: string }>(() => import('./winning/RafflePage'))
export const openOfferPage = page<{ id: string }>(() => import('./winning/OfferPage'))

/** Shows the prize that the user has got. Returns whether they want to choose its address now. */
export const showWonPrize = popup<WonPrize, boolean>(() => import('./winning/WonPopup'))

/** Opens a prize. Returns `true` once the user has chosen where it goes. */
export const openPrizePage = userPage<{ id: string }, true>(() => import('./prizes/PrizePage'))

export const openCoinsPage = userPage(() => import('./coins/CoinsPage'))
