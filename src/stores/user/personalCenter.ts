import { userGetPersonalInfo } from '~/api/account'
import { UserBound } from './UserBound'

/** Who the user is to the shop: name, level, points, and what waits in each list. */
export const personalCenter = new UserBound(() => userGetPersonalInfo({}))
