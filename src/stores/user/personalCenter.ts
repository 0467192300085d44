import { userGetPersonalInfo } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** Who the user is to the shop: name, level, points, and what waits in each list. */
export const personalCenter = new UserQuery(() => userGetPersonalInfo({}))

/** The user's name. Whoever hasn't chosen one gets one that the app makes up. */
export const ownName = () => personalCenter.value && (personalCenter.value.user_info.nickname || '澄岫研究员')
