import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** The dice board, where users sign in each day and win what lies on their way. */
export const openMonopolyPage = page<{ avatar?: string }>(() => import('./dice/DiceBoardPage'))

export const openPomelMarketPage = page(coming('柚币商城'))
