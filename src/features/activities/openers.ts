import { page } from '~/navigation/opener'

/** The dice board, where users sign in each day and win what lies on their way. */
export const openMonopolyPage = page<{ avatar?: string }>(() => import('./dice/DiceBoardPage'))

/** Raffles and prizes for the coins that shoppers earn. */
export const openPomelMarketPage = page(() => import('./market/MarketPage'))
