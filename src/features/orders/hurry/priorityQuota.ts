import { userVipGetPriorityQuota } from '~/api/rewards/membership'
import { UserBound } from '~/stores/user/UserBound'

/** How many more orders the user can have bought first this month. Pages that offer this ask for the number anew. */
export const priorityQuota = new UserBound(userVipGetPriorityQuota)
