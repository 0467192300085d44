import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openMyPointsPage = page(coming('我的积分'))
