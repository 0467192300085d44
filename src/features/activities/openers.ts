import { loadOnce } from '~/device/loadOnce'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import { singletonPage } from '~/navigation/singletonPage'

/** The dice game, for which users sign in each day and in which they win points. */
export const openMonopolyPage = page<{ avatar?: string }>(() => import('./dice/DiceBoardPage'))

/** The coin market: raffles and prizes for the coins that users earn. */
export const openPomelMarketPage = singletonPage(page(() => import('./market/PomelMarketPage')))

export const loadPrizesPage = loadOnce(() => import('./market/prizes/PrizesPage'))
/**
 * The user's prizes from the coin market. They open with those of the given status, or else with those that still need an
 * address.
 */
export const openPrizesPage = userPage<{ status?: number }>(loadPrizesPage)
