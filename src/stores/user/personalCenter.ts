import { userGetPersonalInfo } from '~/api/account/account'
import { UserBound } from './UserBound'

/** Who the user is to the shop: name, level, points, and what waits in each list. */
export const personalCenter = new UserBound(() => userGetPersonalInfo({}))

/** What the user is called. Whoever has not chosen a name has one all the same. */
export const ownName = () => personalCenter.value && (personalCenter.value.user_info.nickname || '澄岫研究员')
