import { loadOnce } from '~/device/loadOnce'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import { solePage } from '~/navigation/solePage'

/** The dice board, where users sign in each day and win what lies on their way. */
export const openMonopolyPage = page<{ avatar?: string }>(() => import('./dice/DiceBoardPage'))

/** Raffles and prizes for the coins that shoppers earn. */
export const openPomelMarketPage = solePage(page(() => import('./market/PomelMarketPage')))

export const loadPrizesPage = loadOnce(() => import('./market/prizes/PrizesPage'))
/** What the user has won there. Begins with the prizes that have come so far: those without an address, unless told. */
export const openPrizesPage = userPage<{ status?: number }>(loadPrizesPage)
