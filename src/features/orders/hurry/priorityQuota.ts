import { userVipGetPriorityQuota } from '~/api/rewards/membership'
import { UserBound } from '~/stores/user/UserBound'

/** How many more orders the user can have bought first. Pages that offer it ask for it anew. */
export const priorityQuota = new UserBound(userVipGetPriorityQuota)
