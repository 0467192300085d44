import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import { singletonPage } from '~/navigation/singletonPage'

export const openMonopolyPage = page<{ avatar?: string }>(() => import('./dice/DiceBoardPage'))

/** Raffles and prizes for the coins that users earn. */
export const openPomelMarketPage = singletonPage(page(() => import('./market/PomelMarketPage')))

/** Opens with the prizes that still need an address, unless `status` says otherwise. */
export const openPrizesPage = userPage<{ status?: number }>(() => import('./market/prizes/PrizesPage'))
