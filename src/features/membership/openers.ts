import { userPage } from '~/features/signin/guard'
import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openMembershipPage = page(coming('会员中心'))

export const openActivityValueRecordsPage = userPage(coming('当期活跃值记录'))
