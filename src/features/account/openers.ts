import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

export const openMyPointsPage = userPage(coming('我的积分'))
