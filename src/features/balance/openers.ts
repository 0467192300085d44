import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openBalancePage = page(coming('日元余额'))

export const openRechargePage = page(coming('余额充值'))
