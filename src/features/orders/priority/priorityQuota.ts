import { userVipGetPriorityQuota } from '~/api/rewards/membership'
import { UserQuery } from '~/stores/user/UserQuery'

/** How many more orders the user can have bought first this month. Pages that offer this reload the number. */
export const priorityQuota = new UserQuery(userVipGetPriorityQuota)
