import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

export const openBalancePage = userPage(coming('日元余额'))

export const openRechargePage = userPage(coming('余额充值'))
