import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** The dice board, where users check in each day. */
export const openMonopolyPage = page<{ avatar?: string }>(coming('每日签到'))

export const openPomelMarketPage = page(coming('柚币商城'))
