import { page, popup } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import WonPopup, { type WonPrize } from './winning/WonPopup'

export const openRafflePage = page<{ id: string }>(() => import('./winning/RafflePage'))
export const openOfferPage = page<{ id: string }>(() => import('./winning/OfferPage'))

/**
 * Shows the prize that the user has got. Answers whether he wants to choose its address now. Its code comes with the market: if the network
 * failed before it was loaded, a prize that is paid for would look like a failure.
 */
export const showWonPrize = popup<WonPrize, boolean>(async () => ({ default: WonPopup }))

/** Opens a prize. Answers `true` once the user has chosen where it goes. */
export const openPrizePage = userPage<{ id: string }, true>(() => import('./prizes/PrizePage'))

export const openCoinsPage = userPage(() => import('./coins/CoinsPage'))
