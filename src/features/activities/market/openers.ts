import { page, popup } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import WonPopup, { type WonPrize } from './winning/WonPopup'

export const openRafflePage = page<{ id: string }>(() => import('./winning/RafflePage'))
export const openOfferPage = page<{ id: string }>(() => import('./winning/OfferPage'))

/**
 * Shows what the user has got. Answers whether the address for it is to be chosen now. It comes with the market: on a line that has died
 * meanwhile, a prize that is paid for would pass for a failure.
 */
export const showWonPrize = popup<WonPrize, boolean>(async () => ({ default: WonPopup }))

/** Answers whether the user has said there where the prize goes. */
export const openPrizePage = userPage<{ id: string }, true>(() => import('./prizes/PrizePage'))

export const openCoinsPage = userPage(() => import('./coins/CoinsPage'))
