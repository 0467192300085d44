import { page } from '~/navigation/opener'
import { solePage } from '~/navigation/solePage'

/** The dice board, where users sign in each day and win what lies on their way. */
export const openMonopolyPage = page<{ avatar?: string }>(() => import('./dice/DiceBoardPage'))

/** Raffles and prizes for the coins that shoppers earn. */
export const openPomelMarketPage = solePage(page(() => import('./market/PomelMarketPage')))
